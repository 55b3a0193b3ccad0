/*
 * Moves under gravity while a counter, held back by delayCount, times the end without fading.
 */
#include "session/effects/motions/FlipMotion.h"

#include "session/effects/EffectBase.h"

void FlipMotion::step(EffectBase& effect) {
    fall(effect);
    if (enableBoundary && endOutside(effect, effect.x(), effect.y())) return;
    if (--delayCount >= 0) return;
    _counter += da;
    if (_counter < 0.05) completeForce(effect);
}
