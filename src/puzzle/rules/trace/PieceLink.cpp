/*
 * Decides whether a trace may start on a piece and whether it may go on to another. Covers and
 * codes are read from the field data, and a fence must have a slot on the side that is crossed.
 * The link between two pieces needs the same color, adjoining cells and open fences; an effect
 * passes regardless of color, but stops at walls.
 */
#include "puzzle/rules/trace/PieceLink.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/rules/cycle/CellRules.h"
#include "puzzle/view/pieces/FencePiece.h"

namespace {

double slopeBetween(pieceLink::Cell next, pieceLink::Cell last) {
    if (next.xId == last.xId) return 0;
    const Point to = FieldData::getPiecePosById(next.xId, next.yId);
    const Point from = FieldData::getPiecePosById(last.xId, last.yId);
    // Screen y grows downward, hence the minus: a step by (50, −30) gives 0.6, a rise to the
    // right. Swapping the cells gives 0.6 again, so one slope serves both directions.
    return -(to.y - from.y) / (to.x - from.x);
}

// Clockwise from 0, the top.
int sideToward(pieceLink::Cell cell, pieceLink::Cell other, double slope) {
    // In one column the rows decide and the slope isn't used, so the 0 from slopeBetween() does no
    // harm.
    if (cell.xId == other.xId) return other.yId < cell.yId ? 0 : 3;
    // With a rise of 0.6 the left cell looks out through side 1, upper right, and the right cell
    // through side 4, lower left.
    return other.xId > cell.xId ? (slope > 0 ? 1 : 2) : (slope > 0 ? 4 : 5);
}

bool letsThrough(pieceLink::Cell cell, pieceLink::Cell other, double slope) {
    if (!PieceModeUtil::isAnyFenceMode(FieldData::enemySet2[cell.xId][cell.yId])) return true;
    const auto* fence = dynamic_cast<const FencePiece*>(FieldData::getFence(cell.xId, cell.yId));
    // A fence code without a fence piece behind it doesn't block.
    return !fence || fence->existSlot(sideToward(cell, other, slope));
}

}  // namespace

bool pieceLink::canBegin(const Piece& piece) {
    const unsigned cover = FieldData::enemySet2[piece.xId][piece.yId];
    const unsigned code = FieldData::columnSet2[piece.xId][piece.yId];
    return !cellRules::isBlocking(cover) && !PieceModeUtil::isCarouselMode(cover) && cellRules::isTraceable(code);
}

bool pieceLink::check2Piece(const Piece& last, const Piece& candidate) {
    return last.colorId == candidate.colorId && FieldData::isNeighbor(last, candidate) &&
           checkFence({candidate.xId, candidate.yId}, {last.xId, last.yId});
}

bool pieceLink::checkFence(Cell next, Cell last, std::optional<double> slope) {
    const double rise = slope ? *slope : slopeBetween(next, last);
    // Both cells can have a fence, so the step is checked from either side.
    return letsThrough(next, last, rise) && letsThrough(last, next, rise);
}

bool pieceLink::check2PieceByEffect(Cell next, Cell last, double slope) {
    const unsigned cover = FieldData::enemySet2[next.xId][next.yId];
    // Looks at the cover of the cell being entered; the cell it comes from matters only for its
    // fence.
    const bool isWall = PieceModeUtil::isShutterMode(cover) || PieceModeUtil::isGoldenShutterMode(cover) ||
                        PieceModeUtil::isWallMode(cover) || PieceModeUtil::isCarouselMode(cover) ||
                        cover == PieceMode::LOCK_BRICK_MODE;
    return !isWall && checkFence(next, last, slope);
}
