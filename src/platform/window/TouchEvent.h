#pragma once

#include <vector>

#include "platform/drawing/DisplayObject.h"

// CANCELLED ends a touch without a tap: its object was locked or covered, or what lies around it took the finger.
enum class TouchPhase { BEGAN, MOVED, STATIONARY, ENDED, CANCELLED };

// One finger. It belongs to the object on which it began, and to its parents, until it ends, wherever it goes.
struct Touch {
    int id = 0;
    TouchPhase phase = TouchPhase::BEGAN;
    Point stage;                      // in unscaled stage pixels
    EventDispatcher::Path path = {};  // the object on which it began, and the parents that this one then had

    Point locationIn(const DisplayObject& object) const { return object.fromStage(stage); }
    bool beganIn(const DisplayObject& object) const;  // on it, or inside it
};

// Reports what one finger did, to its object and the parents. It carries all touches that began on the listener or inside
// it, in the order in which they began; those of the other fingers are stationary.
class TouchEvent : public Event {
public:
    static inline const EventType TOUCH{"touch"};

    explicit TouchEvent(std::vector<Touch> touches) : Event(TOUCH, true), _touches(std::move(touches)) {}

    std::vector<Touch> touches(const DisplayObject& listener) const;
    const Touch* touch(const DisplayObject& listener) const;  // the first one; null when there is none
    const Touch* touch(const DisplayObject& listener, TouchPhase phase) const;

private:
    std::vector<Touch> _touches;
};
