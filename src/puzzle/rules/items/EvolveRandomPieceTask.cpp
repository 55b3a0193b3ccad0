/*
 * Evolves a random coin and makes it fire; without a coin nothing happens.
 */
#include "puzzle/rules/items/EvolveRandomPieceTask.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/view/pieces/BasicPiece.h"

void EvolveRandomPieceTask::act() {
    auto* const coin = dynamic_cast<BasicPiece*>(FieldData::getExistRandomPiece(PieceMode::NORMAL_MODE));
    if (!coin) return;
    coin->updateType = static_cast<int>(PuzzlePlayInfo::mt.nextUint(6));
    coin->evolve2();
    // Integer division clears the last two digits, as in 734 to 700. Piece and cell get the same
    // code.
    coin->mode = FieldData::columnSet2[coin->xId][coin->yId] = coin->mode / 100 * 100;  // it fires
}
