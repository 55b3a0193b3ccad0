/*
 * Turns the effect and scales it by a speed that drops 0.0012 a step, ending below 0.3.
 */
#include "session/effects/motions/BigStarMotion.h"

#include "session/effects/EffectBase.h"

void BigStarMotion::init(EffectBase& effect) {
    BaseMotion::init(effect);
    dr = -0.01;
    scale = 1;
    dscale = 0.03;
}

void BigStarMotion::step(EffectBase& effect) {
    turn(effect);
    dscale -= 0.0012;
    scale += dscale;
    effect.setScale(scale);
    if (scale < 0.3) completeForce(effect);
}
