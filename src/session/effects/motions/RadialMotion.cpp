/*
 * Starts an effect close to its place, flying outward, with a shared index turning the direction
 * by 45 degrees from one init to the next.
 */
#include "session/effects/motions/RadialMotion.h"

#include <cmath>
#include <numbers>

#include "session/effects/EffectBase.h"

void RadialMotion::init(EffectBase& effect) {
    BaseMotion::init(effect);
    _rad = std::numbers::pi / 4 * index++;
    px = effect.x() + 3 * std::cos(_rad);
    py = effect.y() + 3 * std::sin(_rad);
    _pow = 1.6;
    dx = _pow * std::cos(_rad);
    dy = _pow * std::sin(_rad);
    dr = 0.2 + 0.2 * rnd();
    da = -0.018;
    fadeOut = true;
    _counter = 1;
    effect.setAlpha(1);
}

bool RadialMotion::endBeyondBounds(EffectBase& effect) {
    if (!enableBoundary) return false;
    // The top has no margin, unlike the sides in endOutside.
    if (py >= top) return endOutside(effect, px, py);
    completeForce(effect);
    return true;
}
