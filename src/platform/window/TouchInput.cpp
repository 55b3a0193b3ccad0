#include "platform/window/TouchInput.h"

#include <algorithm>

#include "platform/drawing/Sprite.h"

TouchInput& TouchInput::instance() {
    static TouchInput input;
    return input;
}

void TouchInput::began(int finger, Point stage) {
    ended(finger, stage);  // of the last touch of this finger may never have come
    dispatchEventWith(ANYWHERE);
    DisplayObject* hit = nativeHit(stage);
    if (!hit) {
        if (!_root || !_root->isTouchable()) return;
        hit = _root->hitTest(_root->fromStage(stage));
    }
    DisplayObject& target = hit ? *hit : *_root;
    _touches.push_back({finger, TouchPhase::BEGAN, stage, stage, target, target.bubblePath()});
    report(finger, stage, TouchPhase::BEGAN);
}

DisplayObject* TouchInput::nativeHit(Point stage) const {
    DisplayObject* const hit = _nativeLayer ? _nativeLayer->hitTest(stage) : nullptr;
    for (const DisplayObject* seen = hit; seen; seen = seen->parent()) {
        if (seen->alpha() <= 0) return nullptr;
    }
    return hit;
}

bool TouchInput::isLocked(const Touch& touch) const {
    if (_nativeLayer && touch.beganIn(*_nativeLayer)) return false;
    return !_root || !_root->isTouchable();
}

void TouchInput::moved(int finger, Point stage) {
    report(finger, stage, TouchPhase::MOVED);
}

void TouchInput::ended(int finger, Point stage) {
    report(finger, stage, TouchPhase::ENDED);
    std::erase_if(_touches, [finger](const Touch& touch) { return touch.id == finger; });
}

void TouchInput::cancelLocked() {
    for (;;) {
        const auto touch = std::ranges::find_if(_touches, [this](const Touch& one) { return isLocked(one); });
        if (touch == _touches.end()) return;
        const Touch cancelled = *touch;
        send(*touch, cancelled.stage, TouchPhase::CANCELLED);
        std::erase_if(_touches, [&](const Touch& other) { return other.id == cancelled.id; });
    }
}

void TouchInput::report(int finger, Point stage, TouchPhase phase) {
    const auto touch = std::ranges::find(_touches, finger, &Touch::id);
    if (touch != _touches.end() && !isLocked(*touch)) send(*touch, stage, phase);
}

void TouchInput::send(Touch& touch, Point stage, TouchPhase phase) {
    for (Touch& other : _touches) other.phase = TouchPhase::STATIONARY;
    touch.phase = phase;
    touch.previousStage = touch.stage;
    touch.stage = stage;

    // The object may be gone by now; its parents hear the rest all the same.
    EventDispatcher::Path path = touch.parents;
    path.insert(path.begin(), Ref<EventDispatcher>(touch.target.get()));
    const auto first = std::ranges::find_if(path, [](const auto& listener) { return bool(listener); });
    if (first == path.end()) return;
    const Ref<EventDispatcher> sender = *first;
    path.erase(path.begin(), first + 1);
    TouchEvent event(_touches);
    sender->dispatchAlong(path, event);
}
