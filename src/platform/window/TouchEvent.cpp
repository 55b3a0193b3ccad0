/*
 * Picks out of an event's touches those whose path, fixed when the finger came down, contains the
 * listener, so a finger that has wandered off still counts for the object it began on.
 */
#include "platform/window/TouchEvent.h"

#include <algorithm>

bool Touch::beganIn(const DisplayObject& object) const {
    return std::ranges::any_of(path, [&](const auto& one) { return one.get() == &object; });
}

std::vector<Touch> TouchEvent::touches(const DisplayObject& listener) const {
    std::vector<Touch> inside;
    std::ranges::copy_if(_touches, std::back_inserter(inside),
                         [&](const Touch& touch) { return touch.beganIn(listener); });
    return inside;
}

const Touch* TouchEvent::touch(const DisplayObject& listener) const {
    const auto found = std::ranges::find_if(_touches, [&](const Touch& touch) { return touch.beganIn(listener); });
    // The pointer leads into this event's own list, so it is valid only as long as the event.
    return found == _touches.end() ? nullptr : &*found;
}

const Touch* TouchEvent::touch(const DisplayObject& listener, TouchPhase phase) const {
    const auto found = std::ranges::find_if(
        _touches, [&](const Touch& touch) { return touch.phase == phase && touch.beganIn(listener); });
    return found == _touches.end() ? nullptr : &*found;
}
