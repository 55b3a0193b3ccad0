#pragma once

#include "platform/window/TouchEvent.h"

// Brings fingers to the objects under them. The mouse is one finger. Positions are unscaled stage pixels.
class TouchInput : public EventDispatcher {
public:
    static inline const EventType ANYWHERE{"anywhere"};  // a finger came down, whatever takes it and whatever is locked

    static TouchInput& instance();

    // A touch that hits nothing counts as one on the root. While the root is not touchable, nobody hears a touch.
    void setRoot(DisplayObject& root) { _root = root; }

    // Takes touches first, but only where something of it can be seen; what it takes reaches nothing below.
    void setNativeLayer(DisplayObject& layer) { _nativeLayer = layer; }

    void began(int finger, Point stage);
    void moved(int finger, Point stage);
    void ended(int finger, Point stage);

    void cancelLocked();  // those that run below a locked root; the run loop does it in each frame

private:
    DisplayObject* nativeHit(Point stage) const;
    bool isLocked(const Touch& touch) const;
    void report(int finger, Point stage, TouchPhase phase);
    void send(Touch& touch, Point stage, TouchPhase phase);

    Ref<DisplayObject> _root;
    Ref<DisplayObject> _nativeLayer;
    std::vector<Touch> _touches;  // in the order in which they began
};
