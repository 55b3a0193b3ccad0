#pragma once

#include "platform/drawing/DisplayObject.h"

// Swells a button while it is touched.
class BalloonEffect {
public:
    void run(DisplayObject& target, bool isTouched, bool useTransition, double baseScale = 1) {
        stop();
        _tween = tween::to(target, {tween::scale(isTouched ? baseScale * 1.25 : baseScale)}, useTransition ? 0.5 : 0,
                           easing::elasticOut);
        _tween->play();
    }
    void stop() {
        if (_tween) _tween->stop();
    }

private:
    TweenPtr _tween;
};
