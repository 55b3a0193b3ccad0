/*
 * Damages the roll piece under each listed cell while it has hit points left.
 */
#include "puzzle/rules/erase/EraseRollPieceTask.h"

#include "puzzle/model/FieldData.h"

void EraseRollPieceTask::act() {
    for (const PuzzleOperationInfo::Cell& cell : _cells) {
        Piece* const tile = FieldData::getRollPiece(cell.xId, cell.yId);
        if (tile && tile->hitPoint > 0) {
            tile->damage(tile->waitTime);
            // Only the first hit waits; a cell named again is damaged without delay.
            tile->waitTime = 0;
        }
    }
}
