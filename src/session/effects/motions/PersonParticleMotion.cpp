/*
 * Spreads glitter around a point, with the static index giving a particle its direction, group and
 * delay. Near particles slow down, twinkle and shrink away after their time. Far ones keep their
 * speed and twinkle until they cross the bounds.
 */
#include "session/effects/motions/PersonParticleMotion.h"

#include <cmath>
#include <numbers>

#include "platform/data/Numbers.h"
#include "session/effects/EffectBase.h"

void PersonParticleMotion::init(EffectBase& effect) {
    // Sets the common values; the direction, place and speed it picks are replaced below.
    RadialMotion::init(effect);
    constexpr int NEAR = 7, FAR = 15, MANY = 10;
    // Indices 0 to 6 share a ring of seven, later ones a ring of fifteen. Without restart() before
    // a burst, the index would run on and leave no near ones.
    _isNear = index < NEAR;
    int directions = _isNear ? NEAR : FAR;
    if (isManyPersons) {
        _isNear = false;
        directions = MANY;
    }
    if (!isFirePerson) _isNear = true;
    _rad = 2 * std::numbers::pi / directions * index;

    const double distance = isChangePieceEffect ? 15 : _isNear ? 60 + 20 * rnd() : 30 + 100 * rnd();
    px = effect.x() + distance * std::cos(_rad);
    py = effect.y() + distance * std::sin(_rad);
    _pow = (_isNear ? 1 + rnd() : 8 + 8 * rnd()) * (isChangePieceEffect ? 0.5 : 1);
    dx = _pow * std::cos(_rad);
    dy = _pow * std::sin(_rad);
    dr = 0.01 * _rad;
    _baseScale = _isNear ? 0.1 + 0.1 * rnd() : 0.3 + 0.3 * rnd();
    // For a single firing person index 5 waits 5 * 0.8 = 4 steps and index 10 waits (10 - 7) * 2 =
    // 6.
    delayCount = toInt(isManyPersons || !isFirePerson ? index * 2.5 : _isNear ? index * 0.8 : (index - NEAR) * 2.0);
    ++index;
    scale = 6 * rnd();  // the phase of the twinkle
    dscale = _isNear ? 0.1 : 0.14;
    effect.setAlpha(isFirePerson ? 1 : 0);
}

// Moves the start but keeps the speed from init, so it must follow init.
void PersonParticleMotion::setRadius(EffectBase& effect, double value) {
    px = effect.x() + value * std::cos(_rad) + 20 * rnd();
    py = effect.y() + value * std::sin(_rad) + 20 * rnd();
    effect.moveTo(px, py);
}

void PersonParticleMotion::step(EffectBase& effect) {
    constexpr int LIFETIME = 80;
    if (--delayCount >= 0) {
        effect.setVisible(false);
    } else {
        if (_isNear) {
            dx *= 0.97;
            dy *= 0.97;
        }
        if (!isFirePerson && effect.alpha() < 1) effect.setAlpha(effect.alpha() + 0.08);
        moveOn(effect);
        effect.setVisible(true);
        // delayCount runs on below zero and so serves as the age in steps.
        if (_isNear && delayCount < -(duration > 0 ? duration : LIFETIME)) {
            effect.setScale(effect.scaleX() - 0.05);
            if (effect.scaleX() < 0) return completeForce(effect);
        } else {
            scale += dscale;
            effect.setScale(_baseScale + 0.6 * (1 + std::sin(scale)) / 2);
        }
    }
    if (dr > 0) turn(effect);
    endBeyondBounds(effect);
}
