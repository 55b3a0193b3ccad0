/*
 * Swaps pieces at random until getEnableTrail() finds a trail, or the tries run out. The first
 * stage moves only money that isn't isArrangedByFirst; the second, if allowed, moves whatever
 * stands in a traceable cell and starts from the field that the first one left.
 */
#include "puzzle/rules/items/ShuffleRules.h"

#include <utility>

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/rules/cycle/CellRules.h"
#include "puzzle/rules/trace/TrailUtil.h"

namespace {

constexpr int MOST_SHUFFLES = 200;

bool canMove(const Piece& piece, bool isRetry) {
    const unsigned code = FieldData::columnSet2[piece.xId][piece.yId];
    return isRetry ? cellRules::isTraceable(code) : PieceModeUtil::isMoney(code) && !piece.isArrangedByFirst;
}

// The grids are swapped first, since the indices of the pieces locate the cells. After all four
// swaps, grids and pieces agree again.
void exchange(Piece& a, Piece& b) {
    std::swap(FieldData::columnSet[a.xId][a.yId], FieldData::columnSet[b.xId][b.yId]);
    std::swap(FieldData::columnSet2[a.xId][a.yId], FieldData::columnSet2[b.xId][b.yId]);
    std::swap(a.xId, b.xId);
    std::swap(a.yId, b.yId);
}

void shuffleOnce(bool isRetry) {
    FieldData::Pieces cells;  // who stands in the cells that take part
    for (Piece* piece : FieldData::pieceSet) {
        if (canMove(*piece, isRetry)) cells.push_back(piece);
    }
    // A Fisher-Yates shuffle from the end: for i = 4, j is 0 to 4. The list is swapped along with
    // the field, so that cells[i] stays the piece in the i-th cell.
    for (std::size_t i = cells.size(); i-- > 0;) {
        const std::size_t j = PuzzlePlayInfo::mt.nextUint(static_cast<unsigned>(i + 1));
        if (i != j) {
            exchange(*cells[i], *cells[j]);
            std::swap(cells[i], cells[j]);
        }
    }
}

bool runStage(bool checkFirst, bool isRetry) {
    // With checkFirst, a field that already has a trail is left untouched; otherwise at least one
    // shuffle takes place.
    if (!checkFirst) shuffleOnce(isRetry);
    for (int i = 0; i < MOST_SHUFFLES && !TrailUtil::getEnableTrail(); ++i) shuffleOnce(isRetry);
    return TrailUtil::getEnableTrail();
}

}  // namespace

bool shuffleRules::shuffle(bool checkFirst, bool useRetry) {
    return runStage(checkFirst, false) || (useRetry && runStage(checkFirst, true));
}
