/*
 * Adding a piece again to the parent it already has puts it last in the drawing order; pieces
 * without a parent are passed over.
 */
#include "puzzle/rules/refill/DepthSortTask.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PieceModeUtil.h"

void DepthSortTask::act() {
    for (Piece* piece : FieldData::pieceSet) {
        const bool isHigh =
            PieceModeUtil::isDynamiteMode(piece->mode) || PieceModeUtil::isEvolvingPersonMode(piece->mode);
        if (isHigh && piece->parent()) piece->parent()->addChild(*piece);
    }
}
