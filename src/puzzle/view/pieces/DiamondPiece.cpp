/*
 * Erases a diamond with a flash, or with a short silent shrink in bonus time. Both ways end in
 * leave().
 */
#include "puzzle/view/pieces/DiamondPiece.h"

#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzleBonusInfo.h"

void DiamondPiece::vanish(double wait, bool) {
    stopTouchMotion();
    if (PuzzleBonusInfo::isBonusTime) {
        shrinkAway(wait, 0.15);
        return;
    }
    const auto sparkle = [this] {
        IGameSound::instance().playOneshot("game_diamond");
        // It grows far beyond its cell, so it has to lie above its neighbors first.
        toFront();
        addParticleEffect(0, false);
    };
    // After the wait it swells for 0.1 seconds, settles for 0.3 and fades while growing for 0.3,
    // 0.7 in all.
    _vanishTween = tween::serial({tween::wait(wait), tween::call(*this, sparkle),
                                  tween::to(*this, {tween::scale(2.5)}, 0.1, easing::sineOut),
                                  tween::to(*this, {tween::scale(2)}, 0.3, easing::elasticOut),
                                  tween::parallel({tween::to(*this, {tween::scale(4)}, 0.3, easing::sineOut),
                                                   tween::to(*this, {tween::alpha(0)}, 0.3)}),
                                  tween::call(*this, [this] { leave(); })});
    _vanishTween->play();
}

unsigned DiamondPiece::currentMode() const {
    return PieceModeUtil::getDiamondPieceMode(*this);
}
