/*
 * The rules move the money in the field data first, and the screen catches up afterwards. When no
 * chain was found, the task ends at once with a false result. Otherwise the cut-in plays, then
 * present() sends the pieces to their cells and ends the task after the latest arrival.
 */
#include "puzzle/rules/items/ShuffleTask.h"

#include <algorithm>
#include <cmath>

#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/rules/items/ShuffleRules.h"
#include "puzzle/view/pieces/DropPiece.h"

void ShuffleTask::_implExecute() {
    _result = shuffleRules::shuffle(_enableSubMessage, true);
    if (_result) {
        play(GameGlobal::cutInEffect->showShuffle(_enableSubMessage), [this] { present(); });
    } else {
        executeComplete();
    }
}

void ShuffleTask::present() {
    constexpr double SETTLING = 0.2;
    double last = 0;
    for (Piece* piece : FieldData::pieceSet) {
        const Point cell = FieldData::getPiecePosById(piece->xId, piece->yId);
        // Special pieces only when they had to move too.
        if (PieceModeUtil::isMoney(FieldData::columnSet2[piece->xId][piece->yId]) ||
            Point{piece->x(), piece->y()} != cell) {
            last = std::max(last, moveToCell(*piece));
        }
    }
    wait(last + SETTLING, [this] { executeComplete(); });
}

double ShuffleTask::moveToCell(Piece& piece) {
    constexpr double SPEED = 2000, FADE = 0.15;
    const Point cell = FieldData::getPiecePosById(piece.xId, piece.yId);
    // Both times grow with the distance from the origin, so the change runs over the board like a
    // wave. A piece at (300, 400) leaves after 500 / 2000 = 0.25 s, and one bound for (600, 800)
    // is due at 0.5 + 0.7 = 1.2 s.
    const double leaves = std::hypot(piece.x(), piece.y()) / SPEED;
    const double arrives = std::hypot(cell.x, cell.y) / SPEED + 0.7;
    tween::serial(
        {tween::wait(leaves), tween::call(piece, [&piece] { dynamic_cast<PieceBase&>(piece).stopSwingLoop(); }),
         tween::to(piece, {tween::alpha(0)}, FADE, easing::sineOut),
         tween::call(piece, [&piece] { dynamic_cast<DropPiece&>(piece).land(); }),
         tween::wait(std::max(0.0, arrives - leaves)), tween::to(piece, {tween::alpha(1)}, FADE, easing::sineOut)})
        ->play();
    return arrives;
}
