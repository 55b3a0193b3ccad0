/*
 * Makes rays of light: a texture, a triangle drawn with it, and a tween that turns the ray,
 * narrows it and has its parent release it. makeLine gives a ray its shape, so it comes before
 * rotateLight.
 */
#include "puzzle/view/effects/SpotLight.h"

#include <numbers>

#include "platform/drawing/Shape.h"

namespace {

constexpr int FINE = 64;  // steps of brightness

}  // namespace

SpotLight::SpotLight(Point place, double angle, double scale, double speed) : _speed(speed) {
    moveTo(place.x, place.y);
    setScaleX(scale);
    setRotation(angle);
    setTouchable(false);
}

TexturePtr SpotLight::makeTexture(unsigned color) {
    const auto ray = [color] { return Bitmap::ray(FINE, color); };
    return Texture::fromBitmap(ray(), ray);
}

void SpotLight::makeLine(const Texture& texture, double alpha, double width) {
    constexpr double LENGTH = 500, WIDTH = 100, FROM_TIP = 20;
    auto& shape = create<Shape>();
    // The tip is at the left, halfway up, and the pivot keeps it on the axis, so the ray widens
    // evenly to both sides. At width 1 it is 500 long and 100 wide.
    shape.drawTriangle({0, FINE / 2.0}, {FINE, 0}, {FINE, FINE}, texture);
    shape.setBlendMode("screen");
    shape.setAlpha(alpha);
    shape.setPivotY(FINE / 2.0);
    shape.setScaleX(LENGTH / FINE);
    shape.setScaleY(WIDTH * width / FINE);
    shape.setX(FROM_TIP);
}

TweenPtr SpotLight::rotateLight(double duration, bool execute) {
    _rotateTween = tween::delay(duration, tween::to(*this, {tween::scaleY(0)}, 0.2));
    // At speed 3 and 60 updates a second this is 0.006 × 3 × 60 = 1.08 radians a second.
    _rotateTween->onUpdate(*this, [this] { setRotation(rotation() + TURN * _speed); });
    _rotateTween->onComplete(*this, [this] {
        if (parent()) parent()->releaseChild(*this);
    });
    if (execute) _rotateTween->play();
    return _rotateTween;
}

// The rays stand 45 degrees apart and share one texture. rotateLight isn't called, so they stay
// until the ring is turned or emptied.
void SpotLight::addRing(Sprite& ring, double firstAngle, double scale, double alpha, double width, unsigned color) {
    constexpr int RAYS = 8;
    const TexturePtr texture = makeTexture(color);
    for (int i = 0; i < RAYS; ++i) {
        ring.create<SpotLight>(Point{}, firstAngle + 2 * std::numbers::pi * i / RAYS, scale)
            .makeLine(*texture, alpha, width);
    }
}
