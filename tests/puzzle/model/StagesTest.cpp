/*
 * Loads the built-in stages and compares the first five with what their lessons rely on: size,
 * three colors and plain pieces, and unturned tiles under the chain of the fifth.
 */
#include <gtest/gtest.h>

#include <set>

#include "puzzle/model/LevelDao.h"
#include "puzzle/rules/lessons/TutorialLevelData.h"

// The lessons are written for these boards.
TEST(StagesTest, LessonsFitTheirBoards) {
    LevelDao::loadBuiltIn();
    const struct { unsigned columns, rows; } sizes[]{{5, 5}, {5, 6}, {5, 6}, {7, 6}, {5, 5}};
    for (int level = 0; level < 5; ++level) {
        const auto stage = LevelDao::selectItem(level);
        EXPECT_EQ(stage->horizontalNum, sizes[level].columns);
        EXPECT_EQ(stage->verticalNum, sizes[level].rows);
        EXPECT_EQ(stage->colorNum, 3U);
        for (const unsigned piece : stage->pieceData) EXPECT_EQ(piece, 100U);
    }
    const auto flipping = LevelDao::selectItem(4);
    for (const auto& cell : TutorialLevelData::getTrailXYSet(4, 0)) {
        // Tiles are listed row by row, five to a row: column 2 of row 1 is entry 7.
        EXPECT_EQ(flipping->rollData[static_cast<std::size_t>(cell.yId * 5 + cell.xId)], 1000U);
    }
}
