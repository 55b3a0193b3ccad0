/*
 * Each node's effective volume is its own volume times its parent's product, and a fade tweens the
 * own volume to 1 or 0.
 */
#include "media/sound/SoundNode.h"

#include "media/sound/SoundGroup.h"

void SoundNode::setVolume(double volume) {
    _volume = volume;
    applyVolume();
}

void SoundNode::setParent(SoundGroup* parent) {
    _parent = parent;
    applyVolume();
}

void SoundNode::applyVolume() {
    // An own volume of 0.5 under a parent at 0.8 gives 0.4; a node without a parent counts as
    // under 1.
    _volumeMultiply = _volume * (_parent ? static_cast<SoundNode*>(_parent)->volumeMultiply() : 1);
    _implApplyVolume();
}

void SoundNode::fade(bool isFadeIn, double time, double delay, bool stopOnComplete) {
    if (_fade) _fade->stop();
    _fade = tween::serial({
        tween::wait(delay),
        tween::call(*this, [this, isFadeIn] { _implFadeVolumeAction(isFadeIn, true); }),
        tween::to(*this, {toValue<&SoundNode::volume, &SoundNode::setVolume>(isFadeIn ? 1 : 0)}, time),
    });
    _fade->onComplete(*this, [this, isFadeIn, stopOnComplete] {
        _implFadeVolumeAction(isFadeIn, false);
        if (stopOnComplete) stop();
    });
    _fade->play();
}
