/*
 * Sets up the key with a star behind it and lets it slide off and fade when it is used. The piece
 * belongs to no color, hence the `colorId` of -1.
 */
#include "puzzle/view/pieces/KeyIconPiece.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/view/board/PuzzleView.h"

KeyIconPiece::KeyIconPiece() {
    colorId = -1;
    mode = PieceMode::KEY_ICON_MODE;
}

void KeyIconPiece::setAsset2(const Textures& textures) {
    addContainer(textures);
    createBigStar(*this);
}

void KeyIconPiece::vanish(double wait, bool) {
    // Moves 100 along the gravity of its column, up where that is reversed. The goal is fixed at
    // the call, before the wait.
    const double target = y() + (FieldData::isNormalGravityAt(xId) ? 100 : -100);
    if (GameGlobal::puzzle) GameGlobal::puzzle->enemyBase.addChild(*this);
    _vanishTween = tween::serial({tween::wait(wait), tween::to(*this, {tween::y(target)}, 0.2, easing::sineOut),
                                  tween::to(*this, {tween::alpha(0)}, 0.2, easing::sineOut), tween::call(*this, [this] {
                                      leave();
                                      setAlpha(1);
                                  })});
    _vanishTween->play();
}
