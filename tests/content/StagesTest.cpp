/*
 * Checks the built-in levels and their harder variants for things that would make them impossible
 * to win, won at once or confusing. forEachVariant() hands both forms of each level to a check,
 * and has() tells whether a stage contains a piece that the news explains. Tests that don't go
 * through forEachVariant() call loadBuiltIn() themselves before they select a level. The last test
 * ties the first five boards to the lessons played on them.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <functional>
#include <map>

#include "data/CoreConfig.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/rules/lessons/TutorialLevelData.h"
#include "server/NewPieces.h"

namespace {

using Util = PieceModeUtil;

// The assertion returns from this function alone: a level without its harder variant ends the
// walk, and later levels are not looked at.
void forEachVariant(const std::function<void(const LevelVo&, const std::string& name)>& look) {
    LevelDao::loadBuiltIn();
    for (int level = 0; level < LevelDao::getItemNum(); ++level) {
        const auto stage = LevelDao::selectItem(level);
        ASSERT_TRUE(stage && stage->extraLevelVo) << level;
        look(*stage, "level " + std::to_string(level));
        look(*stage->extraLevelVo, "harder variant of " + std::to_string(level));
    }
}

bool isAnyOf(const LevelVo::Codes& codes, bool (*isIt)(unsigned)) {
    return std::ranges::any_of(codes, isIt);
}

// What a player has to understand before he can win, by the name under which the news shows it.
bool has(const LevelVo& stage, std::string_view piece) {
    static const std::map<std::string_view, bool (*)(const LevelVo&)> PIECES = {
        {"stone",
         [](const LevelVo& s) { return isAnyOf(s.enemyData, [](unsigned c) { return c == 1100 || c == 1110; }); }},
        {"watch",
         [](const LevelVo& s) {
             return isAnyOf(s.pieceData, Util::isEnergyMode) || s.energy1Probability + s.energy2Probability > 0;
         }},
        {"glass", [](const LevelVo& s) { return isAnyOf(s.enemyData, Util::isGlassMode); }},
        {"dynamite",
         [](const LevelVo& s) { return isAnyOf(s.pieceData, Util::isDynamiteMode) || s.dynamiteProbability > 0; }},
        {"boulder",
         [](const LevelVo& s) {
             return isAnyOf(s.pieceData, Util::isLockDropMode) || s.lock1Probability + s.lock2Probability > 0;
         }},
        {"crumbling", [](const LevelVo& s) { return isAnyOf(s.mapData, [](unsigned c) { return c > 1; }); }},
        {"change", [](const LevelVo& s) { return isAnyOf(s.pieceData, Util::isChangeMode) || s.hatenaPieceRatio > 0; }},
        {"shutter", [](const LevelVo& s) { return isAnyOf(s.enemyData, Util::isShutterMode); }},
        {"lock", [](const LevelVo& s) { return isAnyOf(s.enemyData, Util::isWallMode); }},
        {"fence",
         [](const LevelVo& s) {
             return isAnyOf(s.enemyData, Util::isFenceMode) || isAnyOf(s.enemyData, Util::isRotateFenceMode);
         }},
        {"mirror", [](const LevelVo& s) { return isAnyOf(s.enemyData, Util::isMirrorMode); }},
        {"arrows", [](const LevelVo& s) { return std::ranges::any_of(s.gravityData, [](int g) { return g != 1; }); }},
        {"diamond",
         [](const LevelVo& s) { return isAnyOf(s.pieceData, Util::isDiamondMode) || s.diamondPieceRatio > 0; }},
        {"brick", [](const LevelVo& s) { return isAnyOf(s.enemyData, [](unsigned c) { return c == 1130; }); }},
        {"carousel", [](const LevelVo& s) { return isAnyOf(s.enemyData, Util::isCarouselMode); }},
    };
    return PIECES.at(piece)(stage);
}

// Without money to earn a play could be won at once.
TEST(StagesTest, EachLevelAsksForMoney) {
    forEachVariant([](const LevelVo& stage, const std::string& name) { EXPECT_GT(stage.targetScore, 0U) << name; });
}

TEST(StagesTest, NoPieceComesBeforeTheNewsHasShownIt) {
    LevelDao::loadBuiltIn();
    for (const NewPiece& piece : NEW_PIECES) {
        // Ends as the first level with the piece, or as the number of levels if none has it. The
        // comparison is exact, so news that comes long before its piece fails as well. Harder
        // variants are not searched here.
        int first = 0;
        while (first < LevelDao::getItemNum() && !has(*LevelDao::selectItem(first), piece.name)) ++first;
        EXPECT_EQ(first, piece.level) << piece.name;
    }
}

// Harder stages open once their land is won, when the news shows what the next one brings.
TEST(StagesTest, NoHarderStageIsFarAheadOfTheNews) {
    LevelDao::loadBuiltIn();
    for (int level = 0; level < LevelDao::getItemNum(); ++level) {
        for (const NewPiece& piece : NEW_PIECES) {
            // The distance in areas from this level to the one where the piece is news. A distance
            // of 1 is allowed; a harder stage in area 2 with a piece announced in area 4 has 2 and
            // fails. Pieces announced earlier give 0 or less.
            const int lands = CoreConfig::areaOfLevel(piece.level) - CoreConfig::areaOfLevel(level);
            EXPECT_FALSE(lands > 1 && has(*LevelDao::selectItem(level)->extraLevelVo, piece.name))
                << level << ' ' << piece.name;
        }
    }
}

// A key opens a lock when it comes to rest on it; diamonds serve golden shutters.
TEST(StagesTest, WhatIsClosedCanBeOpened) {
    forEachVariant([](const LevelVo& stage, const std::string& name) {
        const auto width = static_cast<int>(stage.horizontalNum), height = static_cast<int>(stage.verticalNum);
        // Cells are stored row by row, so the index is row times width plus column, and adding or
        // taking away the width moves one row.
        for (int cell = 0; cell < static_cast<int>(stage.enemyData.size()); ++cell) {
            if (!Util::isWallMode(stage.enemyData[static_cast<std::size_t>(cell)])) continue;
            const auto column = static_cast<std::size_t>(cell % width);
            // Columns without an entry in gravityData count as falling.
            const bool isRising = column < stage.gravityData.size() && stage.gravityData[column] != 1;
            // The key stops in the cell before the lock. On a board 7 wide, a lock in cell 9 needs
            // cell 2 above it, or cell 16 below it if its column rises.
            const int keys = cell + (isRising ? width : -width);
            // This leaves only the lambda, so the walk goes on with the next stage; it also
            // protects the index into mapData below.
            ASSERT_TRUE(keys >= 0 && keys < width * height) << name << ": a lock stands at the edge";
            EXPECT_NE(stage.mapData[static_cast<std::size_t>(keys)], 0U) << name << ": a lock has no room for its key";
        }
        const bool isShut = isAnyOf(stage.enemyData, Util::isGoldenShutterMode);
        // Equality works both ways: shutters without diamonds would stay shut, and diamonds
        // without shutters would have no use.
        EXPECT_EQ(isShut, stage.diamondPieceRatio > 0) << name << ": diamonds and golden shutters need each other";
        // The ratio was compared above; this covers diamonds laid on the board from the start.
        EXPECT_TRUE(isShut || !isAnyOf(stage.pieceData, Util::isDiamondMode)) << name;
        // Here any kind of shutter counts, not just golden ones: a score for them is set exactly
        // when the board has some.
        EXPECT_EQ(isAnyOf(stage.enemyData, Util::isShutterMode), stage.shutterScore > 0) << name;
    });
}

// The lessons are written for these boards.
TEST(StagesTest, LessonsFitTheirBoards) {
    LevelDao::loadBuiltIn();
    // The index is the level, so the order of the entries matters.
    const struct {
        unsigned columns, rows;
    } sizes[]{{5, 5}, {5, 6}, {5, 6}, {7, 6}, {5, 5}};
    for (int level = 0; level < 5; ++level) {
        const auto stage = LevelDao::selectItem(level);
        EXPECT_EQ(stage->horizontalNum, sizes[level].columns);
        EXPECT_EQ(stage->verticalNum, sizes[level].rows);
        EXPECT_EQ(stage->colorNum, 3U);
        for (const unsigned piece : stage->pieceData) EXPECT_EQ(piece, 100U);
    }
    const auto flipping = LevelDao::selectItem(4);
    // Level 4 is 5 columns wide, which is where the factor 5 comes from. Each cell of the trail
    // has to carry the roll code 1000.
    for (const auto& cell : TutorialLevelData::getTrailXYSet(4, 0)) {
        EXPECT_EQ(flipping->rollData[static_cast<std::size_t>(cell.yId * 5 + cell.xId)], 1000U);
    }
}

}  // namespace
