/*
 * Passes stops and volume changes down to its children, and keeps its list in step with their
 * parent pointers.
 */
#include "media/sound/SoundGroup.h"

SoundItem& SoundGroup::addSound(std::shared_ptr<const SoundClip> sound, double initVolume, double maxVolume) {
    _items.push_back(make<SoundItem>(std::move(sound), initVolume, maxVolume));
    addChild(*_items.back());
    return *_items.back();
}

void SoundGroup::addChild(SoundNode& child) {
    // Leaving the old group first keeps a node in one list, so that two groups never both steer
    // it.
    if (child.parent()) child.parent()->removeChild(child);
    _children.push_back(&child);
    child.setParent(this);
}

void SoundGroup::removeChild(SoundNode& child) {
    if (child.parent() != this) return;
    std::erase(_children, &child);
    child.setParent(nullptr);
}

void SoundGroup::_implStop() {
    for (SoundNode* child : _children) child->stop();
}

void SoundGroup::_implApplyVolume() {
    for (SoundNode* child : _children) child->applyVolume();
}
