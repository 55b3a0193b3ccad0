/*
 * Plays the unlocking in steps: star, open look and sound together, then the fall and `leave`.
 * `initialize` brings the closed look back for the next use.
 */
#include "puzzle/view/pieces/WallPiece.h"

#include "platform/data/Random.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/screen/IEffectManager.h"

void WallPiece::initialize(bool) {
    // The caller's flag is ignored; the base gets false in each case.
    PieceBase::initialize(false);
    _mc.setCurrentFrame(0);
}

void WallPiece::unLock(double wait) {
    const double aside = Random::instance().between(-70, 70);
    const double spin = Random::instance().between(-0.1, 0.1);
    // Without a wait, the lock opens after 0.2 seconds and starts to fall after 0.4.
    _vanishTween = tween::serial(
        {tween::wait(wait + 0.2),
         tween::call(*this,
                     [this] {
                         IEffectManager::instance().fire(GameSubTextureID::EFFECT_RADIAL_STAR, {x() - 43, y() - 43}, 1,
                                                         {.layer = GameGlobal::effectBase2});
                         _mc.setCurrentFrame(1);
                         IGameSound::instance().playOneshot("game_wallUnlock");
                     }),
         tween::wait(0.2), tween::call(*this, [this] { toFront(); }), fall(spin, aside, -20, 900, easing::sineIn),
         tween::call(*this, [this] { leave(); })});
    _vanishTween->play();
}
