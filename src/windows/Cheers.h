#pragma once

#include "platform/motion/Tween.h"

class WindowManager;

// What goes with a success: a clap, fireworks, and sparkles above the middle of the screen that come again until it is over.
class Cheers : public Owner {
public:
    explicit Cheers(WindowManager& windows, double aboveMiddle = 120) : _windows(windows), _aboveMiddle(aboveMiddle) {}

    void start();
    void stop();  // the fireworks go on to their end

private:
    void sparkle();

    WindowManager& _windows;
    double _aboveMiddle;
    TweenPtr _next;
};
