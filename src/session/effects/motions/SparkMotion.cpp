/*
 * Restarts one effect again and again as a short streak from a fixed anchor.
 */
#include "session/effects/motions/SparkMotion.h"

#include <cmath>
#include <numbers>

#include "platform/data/Numbers.h"
#include "session/effects/EffectBase.h"

void SparkMotion::init(EffectBase& effect) {
    // Kept here because the effect has moved away by the time the next streak begins.
    ix = effect.x();
    iy = effect.y();
    beginStreak(effect);
}

void SparkMotion::beginStreak(EffectBase& effect) {
    // Comes first, as it sets the direction, place and speed that are replaced below.
    RadialMotion::init(effect);
    _rad = 2 * std::numbers::pi * rnd();
    px = ix;
    py = iy;
    _pow = (1 + 3 * rnd()) * 0.8;
    dx = _pow * std::cos(_rad);
    dy = _pow * std::sin(_rad);
    effect.setRotation(_rad);
    effect.setScaleX(0.6 + 0.5 * rnd());
    effect.setScaleY(0.7 + 0.4 * rnd());
    delayCount = toInt(5 * rnd());
    effect.setVisible(false);
}

void SparkMotion::step(EffectBase& effect) {
    if (--delayCount >= 0) {
        effect.setVisible(false);
    } else {
        moveOn(effect);
        effect.setVisible(true);
        // A streak makes eight moving steps, from -1 to -8.
        if (delayCount < -7) beginStreak(effect);
    }
    endBeyondBounds(effect);
}
