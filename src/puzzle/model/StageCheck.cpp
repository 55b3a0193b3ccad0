/*
 * Judges stage data by fixed bounds: sizes and limits by range, cover codes by type and rotation,
 * piece codes by colour. hasSoundSize has to pass before dropWrongCovers, since counting
 * neighbours divides by the width. dropWrongCovers repairs a stage by clearing covers, whereas the
 * other checks only answer and change nothing.
 */
#include "puzzle/model/StageCheck.h"

#include <algorithm>

#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameConfig.h"
#include "puzzle/model/PieceKind.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzleClearConditionInfo.h"

namespace {

constexpr unsigned MOST_COLORS = 4;
constexpr unsigned LONGEST_PLAY = 10'000;  // turns or seconds
constexpr int FENCE_TYPES = 7, DIRECTIONS = 6;

bool isWithin(unsigned value, unsigned low, unsigned high) {
    return value >= low && value <= high;
}

// Walks the block of three by three cells around the given one, clipped to the board, and asks the
// test only about cells that _isNeighbor accepts. Cells are numbered row by row: on a board 7
// wide, cell 16 is x 2, y 2.
template <class Test>
int countNeighbours(const LevelVo& stage, std::size_t cell, Test test) {
    const int width = static_cast<int>(stage.horizontalNum), height = static_cast<int>(stage.verticalNum);
    const int xId = static_cast<int>(cell) % width, yId = static_cast<int>(cell) / width;
    int neighbours = 0;
    for (int x = std::max(xId - 1, 0); x <= std::min(xId + 1, width - 1); ++x) {
        for (int y = std::max(yId - 1, 0); y <= std::min(yId + 1, height - 1); ++y) {
            neighbours += FieldData::_isNeighbor(xId, yId, x, y) && test(static_cast<std::size_t>(y * width + x));
        }
    }
    return neighbours;
}

// A cell at the edge loses some of the six directions to the clipping, so it fails.
bool hasAllNeighbours(const LevelVo& stage, std::size_t cell) {
    return countNeighbours(stage, cell, [](std::size_t) { return true; }) == DIRECTIONS;
}

bool isSoundCover(unsigned code) {
    if (PieceModeUtil::isAnyFenceMode(code)) {
        return PieceModeUtil::getFenceType(code) < FENCE_TYPES && PieceModeUtil::getRotateIndex(code) < DIRECTIONS;
    }
    // A code that is neither a fence nor a carousel has no rotation to check and passes.
    return !PieceModeUtil::isCarouselMode(code) || PieceModeUtil::getCarouselRotateIndex(code) < DIRECTIONS;
}

// A code without a kind passes; one with a kind needs a colour id below 4.
bool isSoundPiece(unsigned saved) {
    const bool isColored = PieceKind::of(PieceKind::read(saved)) != nullptr;
    return !isColored || PieceModeUtil::getColorIdByMode(saved) < static_cast<int>(MOST_COLORS);
}

}  // namespace

// Zero is refused for the sides and the colours, but allowed for turns and seconds.
bool stageCheck::hasSoundSize(const LevelVo& stage) {
    return isWithin(stage.horizontalNum, 1, GameConfig::maxHorizontalNum) &&
           isWithin(stage.verticalNum, 1, GameConfig::maxVerticalNum) && isWithin(stage.colorNum, 1, MOST_COLORS) &&
           stage.turnNum <= LONGEST_PLAY && stage.totalSecond <= LONGEST_PLAY;
}

// One open cell with two open neighbours is enough, even if those two don't touch each other. An
// empty map means that every cell exists, while a map that is too short lacks the cells beyond its
// end. A fence leaves its cell open.
bool stageCheck::allowsChain(const LevelVo& stage) {
    const auto isOpen = [&stage](std::size_t cell) {
        const bool exists = stage.mapData.empty() || (cell < stage.mapData.size() && stage.mapData[cell] > 0);
        const unsigned cover = cell < stage.enemyData.size() ? stage.enemyData[cell] : 0;
        return exists && (cover == 0 || PieceModeUtil::isAnyFenceMode(cover));
    };
    const std::size_t cells = std::size_t{stage.horizontalNum} * stage.verticalNum;
    for (std::size_t cell = 0; cell < cells; ++cell) {
        if (isOpen(cell) && countNeighbours(stage, cell, isOpen) >= 2) return true;
    }
    return false;
}

void stageCheck::dropWrongCovers(LevelVo& stage) {
    for (std::size_t cell = 0; cell < stage.enemyData.size(); ++cell) {
        unsigned& code = stage.enemyData[cell];
        if (!isSoundCover(code) || (PieceModeUtil::isCarouselMode(code) && !hasAllNeighbours(stage, cell))) code = 0;
    }
}

// Negative counts become 0, and 2,000,000 becomes 1,000,000.
int stageCheck::count(const Json& value) {
    return std::clamp(value.toInt(), 0, 1'000'000);
}

bool stageCheck::isSoundSave(const LevelVo& stage) {
    // During a play one carousel may carry another to the edge.
    return hasSoundSize(stage) && std::ranges::all_of(stage.pieceData, isSoundPiece) &&
           std::ranges::all_of(stage.enemyData, isSoundCover) && PuzzleClearConditionInfo::isSound(stage.condition);
}
