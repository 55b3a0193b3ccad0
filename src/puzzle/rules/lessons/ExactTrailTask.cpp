/*
 * The number of pieces clicked so far picks the one cell that may come next, and a trace that ends
 * short of the path's length gives a false result.
 */
#include "puzzle/rules/lessons/ExactTrailTask.h"

TrailTask::Judgement ExactTrailTask::judgePiece(const Piece& piece) const {
    const std::size_t next = clickPieces.size();
    const bool isNext = next < _path.size() && piece.xId == _path[next].xId && piece.yId == _path[next].yId;
    return isNext ? Judgement::ADD : Judgement::IGNORE;
}

void ExactTrailTask::decideTrail() {
    if (clickPieces.size() == _path.size()) {
        TrailTask::decideTrail();
    } else {
        PuzzleOperationInfo::result = false;
    }
}
