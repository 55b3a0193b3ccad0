/*
 * Answers what the rules ask of the board by reading FieldData's grids and lists, without changing
 * them. Questions about a column scan the codes in columnSet2, while those about kinds of pieces
 * filter pieceSet, rollPieceSet or another list through the small helpers. A piece links the two
 * by its xId and yId, so whatever moves pieces has to keep grid and lists in step. The random
 * picks draw from the play's generator and so do affect what later draws give.
 */
#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "devkit/brambletoft/VectorUtil.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/PieceKind.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzlePlayInfo.h"

namespace {

// Reads the grid and not the piece's own mode. The indexes aren't checked, so the piece must have
// its place inside the field.
unsigned codeOf(const Piece& piece) {
    return FieldData::columnSet2[piece.xId][piece.yId];
}

bool isOccupied(unsigned code) {
    return !PieceModeUtil::isSpaceMode(code) && !PieceModeUtil::isVacantMode(code);
}

// A fence doesn't count as a cover here, so its cell passes like one with no cover.
bool isUncovered(const Piece& piece) {
    const Piece* cover = FieldData::getEnemy(piece.xId, piece.yId);
    return !cover || PieceModeUtil::isAnyFenceMode(cover->mode);
}

bool isUncleared(const Piece* tile) {
    return tile->mode != PieceMode::ROLL_MODE4;
}

template <class Test>
FieldData::Pieces select(const FieldData::Pieces& pieces, Test test) {
    FieldData::Pieces result;
    std::copy_if(pieces.begin(), pieces.end(), std::back_inserter(result), test);
    return result;
}

template <class Test>
int rowOf(const FieldData::Pieces& pieces, int xId, Test test) {
    // Takes the first match in the order of the list, which need not be the topmost one.
    const auto found =
        std::find_if(pieces.begin(), pieces.end(), [&](const Piece* p) { return p->xId == xId && test(p->mode); });
    return found == pieces.end() ? -1 : (*found)->yId;
}

// The list must not be empty, since there would be no piece to index.
Piece* pick(const FieldData::Pieces& pieces) {
    return pieces[PuzzlePlayInfo::mt.nextUint(static_cast<unsigned>(pieces.size()))];
}

}  // namespace

bool FieldData::isNeighbor(const Piece& one, const Piece& other) {
    return _isNeighbor(one.xId, one.yId, other.xId, other.yId);
}

// Works the same in both directions, and a cell isn't its own neighbour. With x1 odd, (2, 2) and
// (2, 3) touch (1, 3), so rows is −1 or 0; with x1 even, (1, 3) and (1, 4) touch (2, 3), so rows
// is 0 or 1.
bool FieldData::_isNeighbor(int x0, int y0, int x1, int y1) {
    const int rows = y0 - y1;
    if (x0 == x1) return std::abs(rows) == 1;
    // An odd column stands half a row higher than its neighbours.
    return std::abs(x0 - x1) == 1 && (rows == 0 || rows == (x1 % 2 != 0 ? -1 : 1));
}

// Follows the same half-row shift as _isNeighbor: from (3, 2), 120 leads to (4, 2) and 300 to (2,
// 1), while from (2, 2) they lead to (3, 3) and (1, 2). An angle without a case of its own goes up
// and to the right, as 60 does.
std::array<int, 2> FieldData::getDiagonalIdSet(int xId, int yId, int angle) {
    const bool isOdd = xId % 2 != 0;
    const int up = isOdd ? yId - 1 : yId;
    const int down = isOdd ? yId : yId + 1;
    switch (angle) {
    case 120: return {xId + 1, down};
    case 240: return {xId - 1, down};
    case 300: return {std::max(xId - 1, -1), up};
    default: return {angle == 60 ? std::min(xId + 1, static_cast<int>(columnSet.size())) : xId + 1, up};
    }
}

Point FieldData::getPiecePosById(int xId, int yId) {
    const Point exact = Piece::getPos(xId, yId);
    return {std::trunc(exact.x), std::trunc(exact.y)};
}

// Gives 0 both for a piece in row 0 and for a column without pieces; getExistPieceAtBottom tells
// the two apart.
int FieldData::getTopPlaceId(int xId) {
    const auto& codes = columnSet2[xId];
    const auto found = std::find_if(codes.begin(), codes.end(), isOccupied);
    return found == codes.end() ? 0 : static_cast<int>(found - codes.begin());
}

int FieldData::getBottomPlaceId(int xId) {
    const auto& codes = columnSet2[xId];
    const auto found = std::find_if(codes.rbegin(), codes.rend(), isOccupied);
    // Turns the reverse position back into a row: with 7 rows and the lowest piece in row 4, rend
    // − found is 5 and the result 4.
    return found == codes.rend() ? 0 : static_cast<int>(codes.rend() - found) - 1;
}

// Scans from the top, or from the last row upwards when normalG is false. A result of 0 can also
// mean that no such cell was found.
int FieldData::getFirstBlockYId(int xId, bool normalG) {
    const auto& codes = columnSet2[xId];
    const int rows = static_cast<int>(codes.size());
    for (int i = 0; i < rows; ++i) {
        const int yId = normalG ? i : rows - 1 - i;
        if (codes[yId] == PieceMode::SPACE_MODE || codes[yId] == PieceMode::VANISHING_MODE) return yId;
    }
    return 0;
}

// Looks at the whole column, not at its last row alone.
bool FieldData::getExistPieceAtBottom(int xId) {
    return std::any_of(columnSet2[xId].begin(), columnSet2[xId].end(), isOccupied);
}

// What is already in the list stays, so the neighbours of several targets can be gathered in one.
FieldData::Pieces& FieldData::getNeighborPiece(const Piece& target, Pieces& extract, bool excludeEnemy) {
    for (Piece* piece : pieceSet) {
        if (isNeighbor(target, *piece) && (!excludeEnemy || isUncovered(*piece))) {
            brambletoft::VectorUtil::addOnce(extract, piece);
        }
    }
    return extract;
}

FieldData::Pieces& FieldData::getNeighborPiece2(int xId, int yId, Pieces& extract) {
    return getNeighborPieceFromVector(xId, yId, extract, pieceSet);
}

FieldData::Pieces& FieldData::getNeighborPieceFromVector(int xId, int yId, Pieces& extract, const Pieces& targets) {
    for (Piece* piece : targets) {
        if (_isNeighbor(xId, yId, piece->xId, piece->yId)) brambletoft::VectorUtil::addOnce(extract, piece);
    }
    return extract;
}

bool FieldData::isCounted(const Piece& piece) {
    const PieceKind* kind = PieceKind::of(codeOf(piece));
    return kind && kind->isCounted;
}

FieldData::Pieces FieldData::getPieceByColor(int colorId) {
    return select(pieceSet, [colorId](const Piece* piece) { return piece->colorId == colorId; });
}

int FieldData::getExistColorNum() {
    const auto colors = getExistColorArray();
    return static_cast<int>(
        std::count_if(colors.begin(), colors.end(), [](const ColorCount& color) { return color.num > 0; }));
}

std::array<FieldData::ColorCount, 4> FieldData::getExistColorArray() {
    std::array<ColorCount, 4> colors{{{0, 0}, {1, 0}, {2, 0}, {3, 0}}};
    for (const Piece* piece : pieceSet) {
        // A counted piece must have a colorId from 0 to 3. Otherwise at() throws
        // std::out_of_range, for a negative one too, as the cast makes it a huge index.
        if (isCounted(*piece)) ++colors.at(static_cast<std::size_t>(piece->colorId)).num;
    }
    // Stable, so equal counts keep the lower colour first: 5, 9, 0 and 9 for the colours 0 to 3
    // give the order 1, 3, 0, 2.
    std::stable_sort(colors.begin(), colors.end(),
                     [](const ColorCount& a, const ColorCount& b) { return a.num > b.num; });
    return colors;
}

// Draws a piece and not a colour, so a colour with more pieces comes up more often.
int FieldData::getExistRandomColorId(int exceptId) {
    const Pieces colored = select(pieceSet, [](const Piece* piece) { return isCounted(*piece); });
    if (colored.empty()) return -1;
    int colorId = pick(colored)->colorId;
    // The limit ends the search when the excepted colour is the only one left: the 31st redraw
    // returns −1.
    for (int judged = 1; colorId == exceptId; ++judged) {
        colorId = pick(colored)->colorId;
        if (judged == 31) return -1;
    }
    return colorId;
}

Piece* FieldData::getExistRandomPiece(unsigned targetMode) {
    const Pieces pieces = select(pieceSet, [targetMode](const Piece* piece) {
        const unsigned code = codeOf(*piece);
        // The integer division drops the last two digits, so 1234 is compared as 1200.
        return PieceModeUtil::isMoney(code) && (targetMode == 0 || code / 100 * 100 == targetMode) &&
               isUncovered(*piece);
    });
    return pieces.empty() ? nullptr : pick(pieces);
}

int FieldData::getExistWall(int xId) {
    return rowOf(wallPieceSet, xId, [](unsigned) { return true; });
}

int FieldData::getExistDynamiteAt(int xId) {
    return rowOf(pieceSet, xId, PieceModeUtil::isDynamiteMode);
}

int FieldData::getExistBrickPiece(int xId) {
    return rowOf(lockPieceSet, xId, [](unsigned code) { return code == PieceMode::LOCK_BRICK_MODE; });
}

bool FieldData::getExistEvolvePiece() {
    return std::any_of(pieceSet.begin(), pieceSet.end(),
                       [](const Piece* piece) { return PieceModeUtil::isAnyEvolvingMode(piece->mode); });
}

int FieldData::getExistRollPieceNum() {
    return static_cast<int>(std::count_if(rollPieceSet.begin(), rollPieceSet.end(), isUncleared));
}

int FieldData::getExistErasablePieceNum() {
    return static_cast<int>(std::count_if(pieceSet.begin(), pieceSet.end(), [](const Piece* piece) {
        return !PieceModeUtil::isLockDropMode(piece->mode);
    }));
}

// True for an empty list too. A tile in a mode other than the four roll modes would count in
// getExistRollPieceNum but doesn't matter here.
bool FieldData::isAllErase() {
    return std::none_of(rollPieceSet.begin(), rollPieceSet.end(), [](const Piece* tile) {
        const unsigned code = tile->mode;
        return code == PieceMode::ROLL_MODE || code == PieceMode::ROLL_MODE2 || code == PieceMode::ROLL_MODE3;
    });
}

FieldData::Pieces FieldData::getRandomRollPiece(int numPieces) {
    const Pieces uncleared = select(rollPieceSet, isUncleared);
    Pieces picked;
    // Five tiles asked of three uncleared ones give three. A negative number becomes a huge
    // unsigned one and so asks for as many as there are.
    while (picked.size() < std::min(static_cast<std::size_t>(numPieces), uncleared.size())) {
        Piece* tile = pick(uncleared);
        // Redraws a tile that is already picked, at most 999 times. After that it is taken even if
        // it repeats, so the search always ends.
        for (int draws = 1; draws < 1000 && std::find(picked.begin(), picked.end(), tile) != picked.end(); ++draws) {
            tile = pick(uncleared);
        }
        picked.push_back(tile);
    }
    return picked;
}
