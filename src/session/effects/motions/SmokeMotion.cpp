/*
 * Moves and turns the effect under gravity and, after delayCount, shrinks it by 0.03 a step until
 * it ends.
 */
#include "session/effects/motions/SmokeMotion.h"

#include "session/effects/EffectBase.h"

void SmokeMotion::init(EffectBase& effect) {
    GravitationalMotion::init(effect);
    scale = 1;
}

void SmokeMotion::step(EffectBase& effect) {
    fall(effect);
    if (endOutside(effect, effect.x(), effect.y())) return;
    turn(effect);
    if (--delayCount >= 0) return;
    scale -= 0.03;
    effect.setScale(scale);
    if (scale < 0.01) completeForce(effect);
}
