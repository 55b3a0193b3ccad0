/*
 * Scales by a speed that drops 0.015 a step, so the effect swells, shrinks and ends below zero.
 */
#include "session/effects/motions/BigParticleMotion.h"

#include "session/effects/EffectBase.h"

void BigParticleMotion::init(EffectBase& effect) {
    BaseMotion::init(effect);
    scale = 1;
    dscale = 0.03;
}

void BigParticleMotion::step(EffectBase& effect) {
    dscale -= 0.015;
    scale += dscale;
    effect.setScale(scale);
    if (scale < 0) completeForce(effect);
}
