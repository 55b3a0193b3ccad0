/*
 * Holds the resetting, moving, turning and ending that the motions share.
 */
#include "session/effects/motions/BaseMotion.h"

#include "session/effects/EffectBase.h"

void BaseMotion::init(EffectBase&) {
    _isCompleted = false;
    delayCount = duration = type = 0;
}

void BaseMotion::completeForce(EffectBase& effect) {
    if (_isCompleted) return;
    // Set before the callback, so that a call from within it returns at once.
    _isCompleted = true;
    effect.onComplete();
}

void BaseMotion::moveOn(EffectBase& effect) {
    px += dx;
    py += dy;
    effect.moveTo(px, py);
}

void BaseMotion::turn(EffectBase& effect) const {
    if (dr != 0) effect.setRotation(effect.rotation() + dr);
}

bool BaseMotion::isBeside(double x) const {
    constexpr double MARGIN = 40;
    return x < left - MARGIN || x > right + MARGIN;
}

// The top is left out, so that things thrown up can come back; with right = 640 the side ends at
// 680.
bool BaseMotion::endOutside(EffectBase& effect, double x, double y) {
    if (y <= bottom && !isBeside(x)) return false;
    completeForce(effect);
    return true;
}
