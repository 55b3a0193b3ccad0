/*
 * Turns the touches of one object into a gesture that begins, changes and ends. follow() keeps the
 * list of fingers that are down and decides when the gesture is recognized. report() then derives
 * movement and scale from the center and spread of the fingers; it stores them before it
 * dispatches, because listeners read them through the getters.
 */
#include "platform/window/TransformGesture.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "platform/window/TouchInput.h"

namespace {

double distance(Point a, Point b) {
    return std::hypot(a.x - b.x, a.y - b.y);
}

}  // namespace

TransformGesture::TransformGesture(DisplayObject& object, bool canPinch) : _object(object), _canPinch(canPinch) {
    object.addEventListener(TouchEvent::TOUCH, *this, &TransformGesture::onTouch);
}

void TransformGesture::onTouch(const TouchEvent& event) {
    if (!_object) return;
    for (const Touch& touch : event.touches(*_object)) follow(touch);
}

void TransformGesture::follow(const Touch& touch) {
    if (touch.phase == TouchPhase::BEGAN) {
        // An id that lands again replaces its old entry, whose end wasn't heard.
        std::erase_if(_fingers, [&](const Finger& old) { return old.id == touch.id; });
    }
    const auto finger = std::ranges::find(_fingers, touch.id, &Finger::id);
    const bool isKnown = finger != _fingers.end();
    if (touch.phase == TouchPhase::BEGAN) {
        if (!_canPinch && !_fingers.empty()) return;
        _fingers.push_back({touch.id, touch.stage, touch.stage});
        // The exchange yields the state before: the second finger begins the gesture unless
        // dragging already has.
        if (_fingers.size() > 1) report(std::exchange(_isRecognized, true) ? CHANGED : BEGAN, false);
    } else if (touch.phase == TouchPhase::MOVED && isKnown && !(finger->now == touch.stage)) {
        finger->now = touch.stage;
        if (_isRecognized) {
            report(CHANGED, true);
        } else if (distance(finger->start, finger->now) > TouchInput::instance().slop) {
            _isRecognized = true;
            // The way up to here isn't handed on as movement, so nothing jumps: after 25 pixels
            // with a slop of 20, movement() is 0 while way() tells 25.
            report(BEGAN, false);
        }
    } else if ((touch.phase == TouchPhase::ENDED || touch.phase == TouchPhase::CANCELLED) && isKnown) {
        _fingers.erase(finger);
        if (!_fingers.empty()) {
            report(CHANGED, false);
        } else if (std::exchange(_isRecognized, false)) {
            // Listeners of ENDED shall find no movement left over; the location stays at the last
            // center.
            _movement = {};
            _scale = 1;
            dispatchEventWith(ENDED);
        }
    }
}

Point TransformGesture::way() const {
    if (_fingers.empty()) return {};
    const Finger& first = _fingers.front();
    return {first.now.x - first.start.x, first.now.y - first.start.y};
}

void TransformGesture::claimFingers() {
    // Goes through a copy, since claim() calls listeners, which may change the list or let go of
    // the object.
    for (const Finger& finger : std::vector(_fingers)) {
        if (_object) TouchInput::instance().claim(finger.id, *_object);
    }
}

Point TransformGesture::center() const {
    Point sum;
    for (const Finger& finger : _fingers) sum = {sum.x + finger.now.x, sum.y + finger.now.y};
    // At least one finger has to be down, or this divides by zero; report() is only called then.
    const auto count = static_cast<double>(_fingers.size());
    return {sum.x / count, sum.y / count};
}

double TransformGesture::spread() const {
    double sum = 0;
    for (const Finger& finger : _fingers) sum += distance(finger.now, center());
    return sum / static_cast<double>(_fingers.size());
}

// A finger that lands or lifts moves the center without having moved anything.
void TransformGesture::report(const EventType& type, bool moved) {
    const Point before = std::exchange(_location, center());
    const double spreadBefore = std::exchange(_spread, spread());
    _movement = moved ? Point{_location.x - before.x, _location.y - before.y} : Point{};
    // Two fingers 100 apart have a spread of 50; moved to 150 apart they have 75, which gives 1.5.
    // A single finger has a spread of 0 and leaves the scale at 1.
    _scale = moved && spreadBefore > 0 && _spread > 0 ? _spread / spreadBefore : 1;
    dispatchEventWith(type);
}
