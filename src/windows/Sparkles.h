#pragma once

#include "platform/drawing/Geometry.h"
#include "platform/motion/Tween.h"

class BaseWindow;
class WindowManager;

// Large sparkles on an ellipse over the window in front, again and again until they are stopped. They pause while another
// one covers it.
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
    void wait(double delay);

    WindowManager& _windows;
    const BaseWindow* _window = nullptr;  // only compared
    Place _place;
    TweenPtr _next;
};
