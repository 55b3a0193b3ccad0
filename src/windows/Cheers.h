#pragma once

#include "windows/Sparkles.h"

// What goes with a success: a clap, fireworks, and sparkles above the middle of the screen that come again until it is over.
class Cheers : public Owner {
public:
    explicit Cheers(WindowManager& windows, double aboveMiddle = 120)
        : _windows(windows), _sparkles(windows, {.aboveMiddle = aboveMiddle, .radiusX = 135, .radiusY = 25}) {}

    void start();
    void stop() { _sparkles.stop(); }  // the fireworks still come
    void end();                        // nothing more begins

private:
    WindowManager& _windows;
    Sparkles _sparkles;
    TweenPtr _fireworks;
};
