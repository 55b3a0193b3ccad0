/*
 * Throws the effect up at a random speed and adds gravity to it in each step.
 */
#include "session/effects/motions/GravitationalMotion.h"

#include "session/effects/EffectBase.h"

void GravitationalMotion::init(EffectBase& effect) {
    BaseMotion::init(effect);
    px = effect.x();
    py = effect.y();
    dx = (0.1 + 5 * rnd()) * rndSign() * 0.5;
    dy = (-12 - 7 * rnd()) * 0.8;
    g = 0.6;
    fadeOut = false;
    da = -0.01;
    _counter = 1;
    enableBoundary = true;
    effect.setAlpha(1);
}

void GravitationalMotion::fall(EffectBase& effect) {
    dy += g;
    moveOn(effect);
}

void GravitationalMotion::step(EffectBase& effect) {
    fall(effect);
    if (enableBoundary && endOutside(effect, px, py)) return;
    turn(effect);
    // Without fadeOut the delay and the counter stand still, and step() ends the effect through
    // the boundary alone. During the delay it keeps falling.
    if (!fadeOut || --delayCount >= 0) return;
    _counter += da;
    effect.setAlpha(_counter);
    if (_counter < 0.05) completeForce(effect);
}
