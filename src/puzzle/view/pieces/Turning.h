#pragma once

#include "platform/drawing/DisplayObject.h"

// Turns an object by one side of a hexagon at a time; a turn that comes early completes the one before it.
class Turning {
public:
    void start(DisplayObject& object, int way, double seconds, Easing easing);
    void stop();

private:
    TweenPtr _tween;
};
