/*
 * Shows a piece with a star behind it and shrinks it away when it is erased, faster and without a
 * sound in bonus time. The star is made with the pictures and appears again at each initialize.
 */
#include "puzzle/view/pieces/ChangePiece.h"

#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzleBonusInfo.h"

void ChangePiece::setAsset2(const Textures& textures) {
    addContainer(textures);
    createBigStar(*this);
}

void ChangePiece::initialize(bool stopAll) {
    ColoredPiece::initialize(stopAll);
    appearBigStar(1);
}

void ChangePiece::vanish(double wait, bool) {
    stopTouchMotion();
    if (PuzzleBonusInfo::isBonusTime) {
        shrinkAway(wait, 0.15);
    } else {
        shrinkAway(wait, 0.2, "game_coin03");
    }
}

unsigned ChangePiece::currentMode() const {
    return PieceModeUtil::getChangePieceMode(*this);
}
