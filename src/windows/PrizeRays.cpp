/*
 * Turns a white and a yellow ring of rays against each other by the same angle each frame, until
 * close stops the turning and flattens the rays.
 */
#include "windows/PrizeRays.h"

#include "platform/flow/RunLoop.h"
#include "puzzle/view/effects/SpotLight.h"

namespace {

constexpr double SPEED = 3 * SpotLight::TURN;

}  // namespace

PrizeRays::PrizeRays(int rarity) {
    // Rarity 1 gives 0.7, 4 gives 0.925 and 5 gives 1.
    const double size = 0.7 + 0.3 * (rarity - 1) / 4;
    SpotLight::addRing(_white, 0, 0.5 * size, 0.6, 5 * size / 4, 0xFFFFFF);
    SpotLight::addRing(_yellow, 0.6, 0.65 * size, 0.75, 5 * size / 3.8, SpotLight::YELLOW);
    for (Sprite* ring : {&_white, &_yellow}) addChild(*ring);
    setTouchable(false);
    RunLoop::instance().addEventListener(RunLoop::ENTER_FRAME, *this, &PrizeRays::turn);
}

void PrizeRays::turn() {
    _white.setRotation(_white.rotation() + SPEED);
    _yellow.setRotation(_yellow.rotation() - SPEED);
}

void PrizeRays::close() {
    RunLoop::instance().removeEventListener(RunLoop::ENTER_FRAME, *this, &PrizeRays::turn);
    for (Sprite* ring : {&_white, &_yellow}) {
        // The flattened rays remain children, so removing the whole is left to its holder.
        for (int i = 0; i < ring->childCount(); ++i) tween::to(ring->childAt(i), {tween::scaleY(0)}, 0.2)->play();
    }
}
