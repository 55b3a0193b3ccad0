/*
 * Adds a sixth of a circle, signed by `way`, to the object's present rotation.
 */
#include "puzzle/view/pieces/Turning.h"

#include <cmath>
#include <numbers>

void Turning::start(DisplayObject& object, int way, double seconds, Easing easing) {
    // A turn begun from a halfway angle would leave the object askew.
    if (_tween && _tween->isPlaying()) _tween->skipToEnd();
    if (std::abs(object.rotation()) < 0.001) object.setRotation(0);
    _tween = tween::to(object, {tween::rotation(object.rotation() + way * std::numbers::pi / 3)}, seconds,
                       std::move(easing));
    _tween->play();
}

void Turning::stop() {
    if (_tween) _tween->stop();
}
