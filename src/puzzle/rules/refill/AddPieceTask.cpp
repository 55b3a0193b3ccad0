/*
 * Fills the board from outside in a fixed sequence: count the free cells of the columns, draw
 * which special kinds come and where, make the pieces column by column, then start their fall. The
 * counts must be complete before the draws, which look for columns with room. Both lists are only
 * appended to, so a task object is good for one run. The same generator state on the same board
 * gives the same pieces, as long as no draw is added, dropped or moved.
 */
#include "puzzle/rules/refill/AddPieceTask.h"

#include <algorithm>
#include <array>
#include <utility>

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PuzzleBonusInfo.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzleOnetimeItemInfo.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/rules/cycle/CellRules.h"
#include "puzzle/rules/refill/AddPieceUtil.h"

namespace {

// The chance is a pointer to the stage's field, so one loop can serve all kinds. A chance of 3 out
// of 10 comes when the draw is 0, 1 or 2.
struct Special {
    unsigned kind;
    unsigned LevelVo::* chance;
    unsigned outOf;
};

// In the order of the draws.
constexpr auto SPECIALS = std::to_array<Special>({
    {PieceMode::DYNAMITE_MODE, &LevelVo::dynamiteProbability, 10},
    {PieceMode::LOCK_DROP_MODE, &LevelVo::lock1Probability, 10},
    {PieceMode::LOCK_DROP_MODE2, &LevelVo::lock2Probability, 10},
    {PieceMode::ENERGY_MODE, &LevelVo::energy1Probability, 10},
    {PieceMode::ENERGY_LOSS, &LevelVo::energy2Probability, 10},
    {PieceMode::CHANGE_MODE, &LevelVo::hatenaPieceRatio, 100},
    {PieceMode::DIAMOND_MODE, &LevelVo::diamondPieceRatio, 100},
});
// In which they take the cells of one column.
constexpr auto PLACES = std::to_array<std::size_t>({0, 1, 2, 5, 3, 4, 6});
// PLACES holds indices into SPECIALS, so a kind added there needs its place here too.
static_assert(PLACES.size() == SPECIALS.size());

// Asked when a cell is filled and not when the kind is drawn, so a refusal doesn't change the
// draws of drawSpecials().
bool canCome(unsigned kind, int xId) {
    if (kind == PieceMode::DYNAMITE_MODE) return true;
    if (PuzzleBonusInfo::isBonusTime) return false;
    if (PieceModeUtil::isEnergyMode(kind)) return FieldData::getExistPieceAtBottom(xId);
    return kind != PieceMode::DIAMOND_MODE || FieldData::getExistGoldenShutterPiece();
}

}  // namespace

void AddPieceTask::act() {
    const int columns = static_cast<int>(FieldData::columnSet.size());
    for (int xId = 0; xId < columns; ++xId) _freeCells.push_back(countFreeCells(xId));
    drawSpecials();
    for (int xId = 0; xId < columns; ++xId) {
        for (int i = 0; i < _freeCells[xId]; ++i) addPiece(xId, chooseKind(xId));
    }
    // Only raises the time, so a longer wait left by the pieces that fell before is kept.
    PuzzleOperationInfo::dropWaitTime = std::max(PuzzleOperationInfo::dropWaitTime, drop());
}

// The empty cells from the side that pieces come in from, down to the first cover that stops them.
int AddPieceTask::countFreeCells(int xId) const {
    const int rows = static_cast<int>(FieldData::columnSet2[xId].size());
    int free = 0;
    for (int i = 0; i < rows; ++i) {
        const int yId = FieldData::isNormalGravityAt(xId) ? i : rows - 1 - i;
        // Pieces don't end the count, but a blocking cover does. With normal gravity, empty rows
        // 0, 1 and 4 and such a cover on row 3, the result is 2.
        if (cellRules::isBlocking(FieldData::enemySet2[xId][yId])) break;
        free += FieldData::columnSet2[xId][yId] == 0;
    }
    return free;
}

void AddPieceTask::drawSpecials() {
    for (const Special& special : SPECIALS) {
        // A kind that never comes takes no draw at all.
        const unsigned chance = (*PuzzlePlayInfo::stageData).*special.chance;
        const bool comes = chance > 0 && chance > PuzzlePlayInfo::mt.nextUint(special.outOf);
        // A kind that stays away still gets its −1, which keeps this list in step with SPECIALS.
        _specialColumns.push_back(comes ? drawColumn() : -1);
    }
}

int AddPieceTask::drawColumn() const {
    for (int tries = 0; tries < 20; ++tries) {
        const unsigned xId = PuzzlePlayInfo::mt.nextUint(static_cast<unsigned>(_freeCells.size()));
        if (_freeCells[xId] > 0) return static_cast<int>(xId);
    }
    // After 20 full columns in a row the kind is given up for this refill.
    return -1;
}

unsigned AddPieceTask::chooseKind(int xId) {
    for (const std::size_t i : PLACES) {
        // Several kinds can have drawn the same column; then PLACES decides which gets the earlier
        // cell. One that may not come yet keeps its column and is asked again at the next cell.
        if (_specialColumns[i] == xId && canCome(SPECIALS[i].kind, xId)) {
            _specialColumns[i] = -1;
            return SPECIALS[i].kind;
        }
    }
    return PieceMode::NORMAL_MODE;
}

void AddPieceTask::addPiece(int xId, unsigned kind) {
    if (FieldData::getExistWall(xId) >= 0) {
        // Drawn for each new piece in a column with a wall, even when a key is already there, so
        // the key's state doesn't shift later draws.
        const bool isKey = PuzzlePlayInfo::mt.nextUnif() > PuzzlePlayInfo::keyProbability;
        if (isKey && PuzzleOperationInfo::keyIconState == PuzzleOperationInfo::KEY_ICON_NONE) {
            kind = PieceMode::KEY_ICON_MODE;
        }
    }
    if (FieldData::getExistBrickPiece(xId) >= 0) {
        const bool isDynamite = PuzzlePlayInfo::mt.nextUnif() < PuzzlePlayInfo::stageData->dynamiteProbability2 / 10.0;
        // Comes after the key and so wins over it. Either one also replaces a special kind that
        // chooseKind() has already used up.
        if (isDynamite && FieldData::getExistDynamiteAt(xId) < 0) kind = PieceMode::DYNAMITE_MODE;
    }
    const bool normalG = FieldData::isNormalGravityAt(xId);
    const int yId = FieldData::getFirstBlockYId(xId, normalG);
    const bool mayBeBetter = PuzzleOnetimeItemInfo::existEvolveDrop() || PuzzleItemInfo::enableMoneyDrop;
    if (kind == PieceMode::NORMAL_MODE && !PuzzleBonusInfo::isBonusTime && mayBeBetter) {
        kind = PuzzleOnetimeItemInfo::evolvePieceMode();
    }
    AddPieceUtil::dropPieceByMode(xId, yId, kind, _newPieces, normalG);
}

double AddPieceTask::drop() const {
    constexpr double START = 0.2, SETTLING = 0.4;
    double wait = 0;
    for (DropPiece* piece : _newPieces) {
        // Each piece is told how many new ones share its column: with three in one column, all
        // three get 3. The slowest piece sets the wait, and without new pieces it is 0.
        const auto inColumn = std::ranges::count(_newPieces, piece->xId, &DropPiece::xId);
        const bool normalG = FieldData::isNormalGravityAt(piece->xId);
        wait = std::max(wait, SETTLING + piece->dropById2(START, true, static_cast<int>(inColumn), normalG));
    }
    return wait;
}
