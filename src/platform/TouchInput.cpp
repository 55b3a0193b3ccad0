/*
 * Follows each finger from touch to release and sends its events to the object first hit, wherever
 * the finger goes. began() stores the target and its parents, and report() uses them for every
 * event of that touch.
 */
#include "platform/TouchInput.h"

#include <algorithm>

TouchInput& TouchInput::instance() {
    static TouchInput input;
    return input;
}

void TouchInput::began(int finger, Point stage) {
    // A finger that begins again replaces its unfinished touch.
    std::erase_if(_touches, [finger](const Touch& touch) { return touch.id == finger; });
    if (!_root || !_root->isTouchable()) return;
    DisplayObject* const hit = _root->hitTest(_root->fromStage(stage));
    DisplayObject& target = hit ? *hit : *_root;
    _touches.push_back({finger, TouchPhase::BEGAN, stage, stage, target, target.bubblePath()});
    report(finger, stage, TouchPhase::BEGAN);
}

void TouchInput::moved(int finger, Point stage) {
    report(finger, stage, TouchPhase::MOVED);
}

void TouchInput::ended(int finger, Point stage) {
    // Reported before the touch is removed, so that listeners still find it in the event.
    report(finger, stage, TouchPhase::ENDED);
    std::erase_if(_touches, [finger](const Touch& touch) { return touch.id == finger; });
}

void TouchInput::report(int finger, Point stage, TouchPhase phase) {
    const auto touch = std::ranges::find(_touches, finger, &Touch::id);
    if (touch == _touches.end() || !_root || !_root->isTouchable()) return;
    // The event carries all touches, and only this finger has changed.
    for (Touch& other : _touches) other.phase = TouchPhase::STATIONARY;
    touch->phase = phase;
    touch->previousStage = touch->stage;
    touch->stage = stage;

    // The object may be gone by now; its parents hear the rest all the same.
    EventDispatcher::Path path = touch->parents;
    path.insert(path.begin(), Ref<EventDispatcher>(touch->target.get()));
    const auto first = std::ranges::find_if(path, [](const auto& listener) { return bool(listener); });
    if (first == path.end()) return;
    // Copied, since the erase below takes it out of the path. If the target is gone and its
    // parents A and B live, A sends and only B is left in the path.
    const Ref<EventDispatcher> sender = *first;
    path.erase(path.begin(), first + 1);
    TouchEvent event(_touches);
    sender->dispatchAlong(path, event);
}
