/*
 * Uses up one person, raises the cell codes of all pieces of a random color to their next erase
 * mode, and lists those cells in xySet.
 */
#include "puzzle/rules/items/DetectOtherColorPieceTask.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/rules/trace/TrailUtil.h"

void DetectOtherColorPieceTask::act() {
    --PuzzleOperationInfo::personNum;
    PuzzleOperationInfo::xySet.clear();
    const int colorId = FieldData::getExistRandomColorId();
    // No color was found: the remaining persons are dropped and xySet stays empty.
    if (colorId < 0) {
        PuzzleOperationInfo::personNum = 0;
        return;
    }
    for (const Piece* piece : FieldData::getPieceByColor(colorId)) {
        unsigned& code = FieldData::columnSet2[piece->xId][piece->yId];
        code = TrailUtil::getNextEraseMode(code, 0);
        PuzzleOperationInfo::xySet.push_back({piece->xId, piece->yId});
    }
}
