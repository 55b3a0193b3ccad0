/*
 * Answers questions about chains from the codes in FieldData::columnSet2 and the pieces on the
 * field: which way a step points, what a traced cell turns into, and whether a trace is possible.
 * The two getEnable checks share anyHasTwoNeighbours() and differ in the test they hand to it.
 * Nothing here writes to the field.
 */
#include "puzzle/rules/trace/TrailUtil.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "devkit/brambletoft/MathUtil.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameConfig.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/rules/cycle/CellRules.h"
#include "puzzle/rules/trace/PieceLink.h"

namespace {

bool isCovered(const Piece& piece) {
    return FieldData::getEnemyExceptFence(piece.xId, piece.yId) != nullptr;
}

// Whether some uncovered piece has two neighbours of the wanted kind.
template <class Test>
bool anyHasTwoNeighbours(Test test) {
    FieldData::Pieces neighbours;
    for (const Piece* piece : FieldData::pieceSet) {
        if (isCovered(*piece)) continue;
        neighbours.clear();
        FieldData::getNeighborPiece(*piece, neighbours, true);
        // Two fitting neighbours make this piece the middle of a chain of three.
        if (std::ranges::count_if(neighbours, [&](const Piece* other) { return test(*piece, *other); }) >= 2) {
            return true;
        }
    }
    return false;
}

}  // namespace

int TrailUtil::getAngleIndex(const Piece& lastPiece, const Piece& piece) {
    constexpr std::array ANGLES{-90, -30, 30, 90, 150, -150};
    const double degrees =
        brambletoft::MathUtil::toDegrees(brambletoft::MathUtil::getRadian(lastPiece.getPosById(), piece.getPosById()));
    // Rounded to whole degrees, so 29.8 finds 30 and gives index 2. Up is -90 because y grows
    // downwards.
    const auto found = std::ranges::find(ANGLES, static_cast<int>(std::lround(degrees)));
    return found == ANGLES.end() || !FieldData::isNeighbor(lastPiece, piece) ? -1
                                                                             : static_cast<int>(found - ANGLES.begin());
}

unsigned TrailUtil::getPersonNum(const PuzzleOperationInfo::Cells& chain) {
    return static_cast<unsigned>(std::ranges::count_if(chain, [](const PuzzleOperationInfo::Cell& cell) {
        return PieceModeUtil::isEvolvingPersonMode(FieldData::columnSet2[cell.xId][cell.yId]);
    }));
}

unsigned TrailUtil::getNextEraseMode(unsigned code, unsigned counter) {
    if (PieceModeUtil::isAnyEvolvingMode(code)) {
        // Integer division drops the last two digits, so 345 would become 300.
        return code / 100 * 100;  // it fires
    }
    if (PieceModeUtil::isKeyIconMode(code)) return code;
    if (!PieceModeUtil::isNormalMode(code)) return PieceMode::VANISHING_MODE;
    // The places start over after evolveNum3: if that were 9, coin 9 would take place 9 and coin
    // 10 place 1. A counter of 0 is kept apart because 0 - 1 would wrap around in unsigned
    // arithmetic.
    const unsigned place = counter > 0 ? (counter - 1) % GameConfig::evolveNum3 + 1 : 0;
    return place == GameConfig::evolveNum    ? PieceMode::RESTING_BILL
           : place == GameConfig::evolveNum2 ? PieceMode::RESTING_DOUBLE_BILL
           : place == GameConfig::evolveNum3 ? PieceMode::RESTING_PERSON
                                             : PieceMode::VANISHING_MODE;
}

bool TrailUtil::getEnableTrail() {
    return anyHasTwoNeighbours([](const Piece& piece, const Piece& other) {
        return cellRules::isTraceable(FieldData::columnSet2[other.xId][other.yId]) &&
               pieceLink::check2Piece(piece, other);
    });
}

bool TrailUtil::getEnableGame() {
    // Each neighbour counts here, whatever its kind.
    return anyHasTwoNeighbours([](const Piece&, const Piece&) { return true; });
}
