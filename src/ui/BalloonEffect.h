#pragma once

#include "platform/motion/Tween.h"

class DisplayObject;

// Swells a button while it is touched.
class BalloonEffect {
public:
    void run(DisplayObject& target, bool isTouched, bool useTransition, double baseScale = 1);
    void stop();

private:
    TweenPtr _tween;
};
