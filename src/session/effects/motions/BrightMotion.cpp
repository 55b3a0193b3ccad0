/*
 * Throws lights up in a fan and lets them fall, shrinking them after a count or, for type 1,
 * steering them to the score.
 */
#include "session/effects/motions/BrightMotion.h"

#include <cmath>
#include <numbers>

#include "data/Param.h"
#include "session/effects/EffectBase.h"

namespace {

constexpr double SCORE_X = 480;
double scoreY() {
    return Param::CONTENT_H / 2.0 + 380;
}

}  // namespace

void BrightMotion::init(EffectBase& effect) {
    GravitationalMotion::init(effect);
    const double angle = std::numbers::pi / 4 * index++;
    ix = px = effect.x() + 0.1 * std::cos(angle);
    iy = py = effect.y() + 0.1 * std::sin(angle);
    dx = 1.4 * std::cos(angle);
    dy = 1.4 * std::sin(angle) - 11.2;
    g = 0.28;
    dr = 0;
    effect.setRotation(6 * rnd());
    da = -0.012;
    fadeOut = true;
    scale = 1;
}

void BrightMotion::step(EffectBase& effect) {
    fall(effect);
    // On the way down the place follows the anchor while the anchor moves to SCORE_X, which bends
    // the path smoothly: from 100 the anchor goes to 183.6 first.
    if (type == 1 && dy > 5) {
        dx = 0;
        px += (ix - px) * 0.08;
        ix += (SCORE_X - ix) * 0.22;
        dy *= 1.04;
    }
    if (endOutside(effect, effect.x(), effect.y())) return;
    if (--delayCount >= 0) return;
    _counter += da;
    if (_counter < 0.05) {
        scale -= 0.05;
        effect.setScale(scale);
    }
    // Type 1 also ends at the height of the score, whatever its size.
    if (scale < 0 || (type == 1 && py > scoreY())) completeForce(effect);
}
