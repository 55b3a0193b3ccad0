/*
 * Holds the board of a play in parallel forms: grids indexed by column and then row, for a quick
 * look at a cell, and flat lists of pieces by kind. The push and pop methods change list and grid
 * together where both are concerned. columnSet2 has a code for each cell, which tells a space from
 * a vacant cell where columnSet is null for both. init() takes its sizes from
 * PuzzlePlayInfo::stageData, so that must be set first. The lists hold plain pointers, and
 * clearing them frees no piece.
 */
#include "puzzle/model/FieldData.h"

#include <algorithm>
#include <stdexcept>
#include <string>

#include "devkit/brambletoft/VectorUtil.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzlePlayInfo.h"

namespace {

// Gives the first piece in the list that lies at the cell and whose mode passes the test, else
// null. A cell off the board just finds nothing, unlike in getPiece().
template <class Test>
Piece* findAt(const FieldData::Pieces& pieces, int xId, int yId, Test test) {
    const auto found = std::find_if(pieces.begin(), pieces.end(), [&](const Piece* piece) {
        return piece->xId == xId && piece->yId == yId && test(piece->mode);
    });
    return found == pieces.end() ? nullptr : *found;
}

bool isAny(unsigned) {
    return true;
}

}  // namespace

void FieldData::init() {
    // The flat lists have to be emptied here, since only the grids are replaced below.
    dispose();
    const std::size_t columns = PuzzlePlayInfo::stageData->horizontalNum;
    const std::size_t rows = PuzzlePlayInfo::stageData->verticalNum;
    // A stage 7 wide and 9 high gets 7 columns of 9 null pointers in each grid.
    for (auto* grid : {&columnSet, &allRollPieceSet, &bgPieceSet, &framePieceSet}) grid->assign(columns, Pieces(rows));
    columnSet2.assign(columns, std::vector<unsigned>(rows));
    enemySet2 = columnSet2;
    mapItemDataSet.assign(columns, std::vector<MapItemData>(rows, MapItemData(0, 0, 0)));
}

void FieldData::dispose() {
    for (auto* grid : {&columnSet, &allRollPieceSet, &bgPieceSet, &framePieceSet}) grid->clear();
    columnSet2.clear();
    enemySet2.clear();
    mapItemDataSet.clear();
    for (auto* pieces :
         {&pieceSet, &rollPieceSet, &allEnemySet, &lockPieceSet, &glassPieceSet, &fencePieceSet, &shutterPieceSet,
          &goldenShutterPieceSet, &carouselPieceSet, &wallPieceSet, &tutorialBlackPiece}) {
        pieces->clear();
    }
    // From here on getGravityAt() gives 1 for each column, until setGravity() is called.
    _gravity.clear();
}

void FieldData::push(Piece& piece) {
    pieceSet.push_back(&piece);
    // The piece's place is used unchecked, so it has to lie on the board already.
    columnSet[piece.xId][piece.yId] = &piece;
    const bool isDynamite = PieceModeUtil::isDynamiteMode(piece.mode);
    // All kinds of dynamite share one code in this grid; other pieces enter their own mode.
    columnSet2[piece.xId][piece.yId] = isDynamite ? PieceMode::DYNAMITE_MODE + 1 : piece.mode;
}

void FieldData::rest(const Piece& money) {
    // The integer division drops the last two digits: a mode of 1234 is entered as 1201. The piece
    // itself keeps its mode.
    columnSet2[money.xId][money.yId] = money.mode / 100 * 100 + 1;
}

void FieldData::pushSpace(int xId, int yId) {
    columnSet[xId][yId] = nullptr;
    columnSet2[xId][yId] = 0;
}

void FieldData::pushVacant(int xId, int yId, Piece* piece) {
    columnSet[xId][yId] = nullptr;
    columnSet2[xId][yId] = PieceMode::VACANT_MODE;
    if (piece) {
        brambletoft::VectorUtil::shortenVector(pieceSet, piece);
        // A lock may also stand in the lists of covers, where getEnemy() would go on finding it at
        // this cell.
        if (PieceModeUtil::isLockMode(piece->mode)) popEnemy(*piece);
    }
}

void FieldData::pop(Piece& piece) {
    brambletoft::VectorUtil::shortenVector(pieceSet, &piece);
    // The cell is found by the piece's present place, so a piece has to be popped before it gets a
    // new one.
    pushSpace(piece.xId, piece.yId);
}

void FieldData::popRollPiece(Piece& tile) {
    // Only the list loses the tile. The grid allRollPieceSet keeps it, so getAnyPiece() still
    // finds it where getRollPiece() no longer does.
    brambletoft::VectorUtil::shortenVector(rollPieceSet, &tile);
}

FieldData::Pieces& FieldData::listOf(unsigned code) {
    // The tests apply from top to bottom, and a code that none of them accepts ends up with the
    // walls. The result is a reference, so that callers change the list itself.
    return PieceModeUtil::isLockMode(code) || PieceModeUtil::isMirrorMode(code) ? lockPieceSet
           : PieceModeUtil::isGlassMode(code)                                   ? glassPieceSet
           : PieceModeUtil::isAnyFenceMode(code)                                ? fencePieceSet
           : PieceModeUtil::isShutterMode(code)                                 ? shutterPieceSet
           : PieceModeUtil::isGoldenShutterMode(code)                           ? goldenShutterPieceSet
           : PieceModeUtil::isCarouselMode(code)                                ? carouselPieceSet
                                                                                : wallPieceSet;
}

void FieldData::pushEnemy(Piece& cover) {
    listOf(cover.mode).push_back(&cover);
    allEnemySet.push_back(&cover);
}

void FieldData::popEnemy(Piece& cover) {
    // The list is chosen by the mode the cover has now. If the mode changed to another kind
    // beforehand, the cover would stay behind in its old list.
    brambletoft::VectorUtil::shortenVector(listOf(cover.mode), &cover);
    brambletoft::VectorUtil::shortenVector(allEnemySet, &cover);
}

void FieldData::removeLayers(int xId, int yId) {
    if (Piece* tile = allRollPieceSet[xId][yId]) {
        popRollPiece(*tile);  // one that is gone would keep the play from being won
    }
    allRollPieceSet[xId][yId] = bgPieceSet[xId][yId] = framePieceSet[xId][yId] = nullptr;
}

bool FieldData::isInside(int xId, int yId) {
    // The column has to pass before its length is read; && stops at the first test that fails.
    return xId >= 0 && yId >= 0 && static_cast<std::size_t>(xId) < columnSet.size() &&
           static_cast<std::size_t>(yId) < columnSet[xId].size();
}

Piece* FieldData::getPiece(int xId, int yId) {
    if (!isInside(xId, yId)) {
        // The column is blamed first: with −1 for both, the message names xId.
        const bool isBadColumn = xId < 0 || static_cast<std::size_t>(xId) >= columnSet.size();
        throw std::out_of_range(std::string("getPiece: 無効な") + (isBadColumn ? "xId" : "yId") +
                                "が指定されました。 xId: " + std::to_string(xId) + "yId: " + std::to_string(yId));
    }
    return columnSet[xId][yId];
}

Piece* FieldData::getAnyPiece(int xId, int yId, unsigned type) {
    // Fetched for each type, because getPiece() throws for a cell off the board and so guards the
    // unchecked lookups below.
    Piece* piece = getPiece(xId, yId);
    switch (type) {
    case PieceMode::BG_MODE: return bgPieceSet[xId][yId];
    case PieceMode::FRAME_MODE: return framePieceSet[xId][yId];
    case PieceMode::ROLL_MODE: return allRollPieceSet[xId][yId];
    case PieceMode::LOCK_MODE: return getEnemyExceptDropLock(xId, yId);
    default: return piece;
    }
}

Piece* FieldData::getRollPiece(int xId, int yId) {
    return findAt(rollPieceSet, xId, yId, isAny);
}

Piece* FieldData::getEnemy(int xId, int yId) {
    return findAt(allEnemySet, xId, yId, isAny);
}

Piece* FieldData::getEnemyExceptFence(int xId, int yId) {
    return findAt(allEnemySet, xId, yId, [](unsigned code) { return !PieceModeUtil::isAnyFenceMode(code); });
}

Piece* FieldData::getEnemyExceptDropLock(int xId, int yId) {
    return findAt(allEnemySet, xId, yId, [](unsigned code) { return !PieceModeUtil::isLockDropMode(code); });
}

Piece* FieldData::getFence(int xId, int yId) {
    return findAt(allEnemySet, xId, yId, PieceModeUtil::isAnyFenceMode);
}

void FieldData::updateMapData(int xId, int yId, unsigned damage, int mode) {
    mapItemDataSet[xId][yId].update(damage, mode);
}

void FieldData::updateBgPiece(int xId, int yId, MapItemData& cell) {
    // A cell rarely has all of these layers, hence the test for null. Of the covers only a fence
    // swings along.
    for (Piece* layer : {bgPieceSet[xId][yId], allRollPieceSet[xId][yId], framePieceSet[xId][yId], getPiece(xId, yId),
                         getFence(xId, yId)}) {
        if (layer) layer->updateSwing(cell);
    }
}

void FieldData::setGravity(const std::vector<int>& gravityData) {
    _gravity = gravityData;
    // Without data each column gets 1. The number of columns comes from the grid, so init() has to
    // run before; run afterwards, it would clear the values again.
    if (_gravity.empty()) _gravity.assign(columnSet.size(), 1);
}

int FieldData::getGravityAt(int xId) {
    // A list shorter than the board is allowed: with two values, column 5 gives 1.
    return xId >= 0 && static_cast<std::size_t>(xId) < _gravity.size() ? _gravity[xId] : 1;
}

bool FieldData::isNormalGravityLevel() {
    // True for an empty list as well, which agrees with the 1 that getGravityAt() gives then.
    return std::all_of(_gravity.begin(), _gravity.end(), [](int gravity) { return gravity == 1; });
}
