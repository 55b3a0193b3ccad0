/*
 * Follows the chain in order and brings each BasicPiece into the form that its cell's code already
 * names. The codes in columnSet2 have to be decided before this runs.
 */
#include "puzzle/rules/erase/EvolvePieceTask.h"

#include <algorithm>

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzleBgInfo.h"
#include "puzzle/rules/trace/TrailUtil.h"
#include "puzzle/view/pieces/BasicPiece.h"

void EvolvePieceTask::act() {
    const Piece* previous = nullptr;
    for (const PuzzleOperationInfo::Cell& cell : _cells) {
        const unsigned code = FieldData::columnSet2[cell.xId][cell.yId];
        Piece* const traced = FieldData::getPiece(cell.xId, cell.yId);
        auto* const piece = dynamic_cast<BasicPiece*>(traced);
        if (piece && PieceModeUtil::isRestingMoney(code)) {
            // A bill points along the step that led to it.
            if (previous && code != PieceMode::RESTING_PERSON) {
                // A negative index is raised to 0.
                piece->updateType = std::max(0, TrailUtil::getAngleIndex(*previous, *piece));
            }
            piece->evolveMotion(code);
            FieldData::rest(*piece);  // `become` decides what it is, not the trace
            if (PuzzleBgInfo::enabled) FieldData::updateMapData(cell.xId, cell.yId, 1, 1);
        }
        // Moves on past cells that don't evolve as well, so the angle is taken from the direct
        // predecessor in the chain.
        previous = traced;
    }
}
