/*
 * Takes the piece off the board: after the wait, smoke rises on both sides, the piece comes to the
 * front and falls, and `leave` ends it.
 */
#include "puzzle/view/pieces/ShutterPiece.h"

#include "platform/data/Random.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/screen/IEffectManager.h"

void ShutterPiece::unlock(double wait) {
    // Both numbers are drawn at the call, before the wait, so one fall keeps its direction.
    const double aside = Random::instance().between(-70, 70);
    const double spin = Random::instance().between(-1, 1);
    _vanishTween = tween::serial(
        {tween::wait(wait),
         tween::call(*this,
                     [this] {
                         IEffectManager::instance().fire(GameSubTextureID::EFFECT_PARTICLE_SMOKE, {x() - 20, y() + 30});
                         IEffectManager::instance().fire(GameSubTextureID::EFFECT_PARTICLE_SMOKE, {x() + 20, y() + 30});
                         toFront();
                     }),
         fall(spin, aside, -40, 900, easing::quadIn), tween::call(*this, [this] { leave(); })});
    _vanishTween->play();
}
