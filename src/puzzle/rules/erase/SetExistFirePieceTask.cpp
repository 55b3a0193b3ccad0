/*
 * Derives three flags from the cell codes in one pass. They are overwritten on each run, so flags
 * from an earlier run don't linger.
 */
#include "puzzle/rules/erase/SetExistFirePieceTask.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzleOperationInfo.h"

void SetExistFirePieceTask::act() {
    bool hasBill = false, hasPerson = false, hasDynamite = false;
    for (Piece* piece : FieldData::pieceSet) {
        const unsigned code = FieldData::columnSet2[piece->xId][piece->yId];
        // Only this kind of bill grows; one that isEvolveFire2() alone accepts raises the same
        // flag without the tween.
        if (PieceModeUtil::isEvolveFire(code)) tween::to(*piece, {tween::scale(1.5)}, 0.2, easing::cubicOut)->play();
        hasBill |= PieceModeUtil::isEvolveFire(code) || PieceModeUtil::isEvolveFire2(code);
        hasPerson |= PieceModeUtil::isEvolveFirePerson(code);
        hasDynamite |= PieceModeUtil::isDynamiteFire(code);
    }
    PuzzleOperationInfo::existFirePiece = hasBill;
    // With both on the field this stays false, until a run finds persons but no bill.
    PuzzleOperationInfo::existFirePerson = hasPerson && !hasBill;
    PuzzleOperationInfo::existFireDynamite = hasDynamite;
}
