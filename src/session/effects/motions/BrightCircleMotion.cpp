/*
 * Throws lights outward on an ellipse, brakes them, lets them twinkle and finally shrinks them
 * away.
 */
#include "session/effects/motions/BrightCircleMotion.h"

#include <cmath>
#include <numbers>

#include "session/effects/EffectBase.h"

void BrightCircleMotion::init(EffectBase& effect) {
    GravitationalMotion::init(effect);
    const double angle = 2 * std::numbers::pi / 17 * index++;
    ix = px = effect.x() + 0.1 * std::cos(angle);
    iy = py = effect.y() + 0.1 * std::sin(angle);
    dx = std::cos(angle) * (36 + 10 * rnd());
    dy = std::sin(angle) * (19 + 10 * rnd());
    dr = 0.03 * rnd();
    effect.setRotation(6 * rnd());
    da = -0.012;
    fadeOut = true;
    dscale = 0.1;
    scale = 6 * rnd();  // the phase of the twinkle
}

void BrightCircleMotion::step(EffectBase& effect) {
    // The counter times the brake: without a delay it works for 23 steps, and a delay prolongs it.
    if (_counter > 0.73) {
        dx *= 0.82;
        dy *= 0.82;
    }
    moveOn(effect);
    if (endOutside(effect, effect.x(), effect.y())) return;
    turn(effect);
    if (--delayCount >= 0) return;
    _counter += da;
    // The sine keeps the scale between 0.2 and 2. Below this count it shrinks from wherever the
    // twinkle left it.
    if (_counter >= 0.05) {
        scale += dscale;
        effect.setScale(0.2 + (1 + std::sin(scale)) * 0.9);
        return;
    }
    effect.setScale(effect.scaleX() - 0.05);
    if (effect.scaleX() < 0) completeForce(effect);
}
