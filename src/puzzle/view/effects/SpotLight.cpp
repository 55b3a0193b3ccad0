#include "puzzle/view/effects/SpotLight.h"

#include "platform/drawing/Shape.h"

SpotLight::SpotLight(Point place, double angle, double scale, double speed) : _speed(speed) {
    moveTo(place.x, place.y);
    setScaleX(scale);
    setRotation(angle);
    setTouchable(false);
}

void SpotLight::makeLine(const Texture& texture, double alpha, double w, double h, double heightScale) {
    constexpr double SIZE = 100, FROM_TIP = 20;
    auto& shape = create<Shape>();
    shape.drawTriangle({0, h / 2}, {w, 0}, {w, h}, texture);
    shape.setBlendMode("screen");
    shape.setAlpha(alpha);
    shape.setPivotY(h / 2);
    shape.setScaleX(SIZE * heightScale / w);
    shape.setScaleY(SIZE / w);
    shape.setX(FROM_TIP);
}

TweenPtr SpotLight::rotateLight(double duration, bool execute) {
    _rotateTween = tween::delay(duration, tween::to(*this, {tween::scaleY(0)}, 0.2));
    _rotateTween->onUpdate(*this, [this] { setRotation(rotation() + TURN * _speed); });
    _rotateTween->onComplete(*this, [this] {
        if (parent()) parent()->releaseChild(*this);
    });
    if (execute) _rotateTween->play();
    return _rotateTween;
}
