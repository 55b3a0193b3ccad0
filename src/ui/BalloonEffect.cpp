/*
 * Scales a target to 1.25 times its base scale on touch and back on release, stopping the earlier
 * tween first.
 */
#include "ui/BalloonEffect.h"

#include "platform/drawing/DisplayObject.h"

void BalloonEffect::run(DisplayObject& target, bool isTouched, bool useTransition, double baseScale) {
    stop();
    _tween = tween::to(target, {tween::scale(isTouched ? baseScale * 1.25 : baseScale)}, useTransition ? 0.5 : 0,
                       easing::elasticOut);
    _tween->play();
}

void BalloonEffect::stop() {
    if (_tween) _tween->stop();
}
