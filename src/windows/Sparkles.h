#pragma once

#include "platform/drawing/Geometry.h"
#include "platform/motion/Tween.h"

class WindowManager;

// Large sparkles on an ellipse over all windows, again and again until they are stopped.
class Sparkles : public Owner {
public:
    struct Place {
        double aboveMiddle, radiusX, radiusY;  // of the screen
    };
    Sparkles(WindowManager& windows, Place place) : _windows(windows), _place(place) {}

    void start(double delay);
    void stop();  // those that are seen go on to their end

private:
    void sparkle();

    WindowManager& _windows;
    Place _place;
    TweenPtr _next;
};
