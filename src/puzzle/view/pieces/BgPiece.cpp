/*
 * Drops the cell's bottom when its turn is 0; restore bypasses PieceBase::restore.
 */
#include "puzzle/view/pieces/BgPiece.h"

#include "puzzle/model/MapItemData.h"

void BgPiece::initialize(bool) {
    PieceBase::initialize(false);
}

void BgPiece::restore() {
    IGameResource::restore();
}

void BgPiece::updateSwing(MapItemData& cell) {
    if (cell.turn() == 0) dropBySwing();
}
