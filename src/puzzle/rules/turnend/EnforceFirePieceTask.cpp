/*
 * Sets evolving pieces, and their cells in columnSet2, to the bare code of their kind and raises
 * existFirePiece, going on to the next kind while fewer than two have been fired.
 */
#include "puzzle/rules/turnend/EnforceFirePieceTask.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PuzzleOperationInfo.h"

namespace {

constexpr int ENOUGH = 2;

int fire(unsigned kind) {
    int fired = 0;
    for (Piece* piece : FieldData::pieceSet) {
        // Integer division drops the last two digits, so 345 would count as 300.
        if (fired < ENOUGH && piece->mode / 100 * 100 == kind) {
            piece->mode = FieldData::columnSet2[piece->xId][piece->yId] = kind;
            PuzzleOperationInfo::existFirePiece = true;
            ++fired;
        }
    }
    return fired;
}

}  // namespace

void EnforceFirePieceTask::act() {
    PuzzleOperationInfo::existFirePiece = PuzzleOperationInfo::existFireDynamite = false;
    int fired = 0;
    for (const unsigned kind : {PieceMode::EVOLVING_MODE, PieceMode::EVOLVING_MODE2, PieceMode::EVOLVING_PERSON_MODE}) {
        if (fired < ENOUGH) {
            fired += fire(kind);
        }
    }
}
