#pragma once

#include <vector>

#include "platform/window/TouchEvent.h"

// One gesture for dragging and pinching. It begins when a finger has moved far enough or a second one lands, and uses
// the touches that began on its object or inside it. Without pinching it follows only the first of them.
class TransformGesture : public EventDispatcher {
public:
    static inline const EventType BEGAN{"gestureBegan"};
    static inline const EventType CHANGED{"gestureChanged"};
    static inline const EventType ENDED{"gestureEnded"};

    explicit TransformGesture(DisplayObject& object, bool canPinch = true);

    // In stage pixels; movement and scale count since the last report.
    Point location() const { return _location; }
    Point movement() const { return _movement; }
    double scale() const { return _scale; }
    Point way() const;  // of the first finger, since it came down
    int touchCount() const { return static_cast<int>(_fingers.size()); }

    // Takes the fingers from all that lies inside the object.
    void claimFingers();

private:
    struct Finger {
        int id;
        Point start;
        Point now;
    };

    void onTouch(const TouchEvent& event);
    void follow(const Touch& touch);
    Point center() const;
    double spread() const;  // mean distance of the fingers from their center
    void report(const EventType& type, bool moved);

    Ref<DisplayObject> _object;
    bool _canPinch;
    std::vector<Finger> _fingers;
    bool _isRecognized = false;
    Point _location, _movement;
    double _scale = 1;
    double _spread = 0;
};
