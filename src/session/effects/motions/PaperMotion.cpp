/*
 * Throws a note up and lets it sway once it falls.
 */
#include "session/effects/motions/PaperMotion.h"

#include <cmath>

#include "session/effects/EffectBase.h"

void PaperMotion::init(EffectBase& effect) {
    GravitationalMotion::init(effect);
    dx = (0.1 + 5 * rnd()) * rndSign() * 0.3;
    dy = -6 - 2 * rnd();
    _fastestFall = 4 + 3 * rnd();
    g = 0.2 + 0.3 * rnd();
    _sway = _swaySpeed = 0;
    _swayGain = 0.001 * rndSign();
}

void PaperMotion::step(EffectBase& effect) {
    constexpr double AMPLITUDE = 70, FASTEST_SWAY = 0.03;
    // Gravity stops adding at the limit, so the speed exceeds it by less than one g.
    if (dy < _fastestFall) dy += g;
    px += dx;
    py += dy;
    if (dy > 0) {
        _sway += _swaySpeed;
        // The sway goes into the shown place alone; added to px, it would pile up step by step.
        effect.moveTo(px + AMPLITUDE * std::sin(_sway), py);
        if (std::abs(_swaySpeed) <= FASTEST_SWAY) _swaySpeed += _swayGain;
    } else {
        effect.moveTo(px, py);
    }
    endOutside(effect, effect.x(), py);
}
