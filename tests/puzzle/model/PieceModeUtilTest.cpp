/*
 * Checks how codes of pieces are taken apart and how random values are drawn from the texts of a
 * stage. For the weights it runs a copy of the play's generator alongside and works out from each
 * number which color or kind must come, so the two have to draw in the same order.
 */
#include "puzzle/model/PieceModeUtil.h"

#include <gtest/gtest.h>

#include <set>

#include "puzzle/model/PuzzleMathUtil.h"
#include "puzzle/model/PuzzlePlayInfo.h"

TEST(PieceModeUtilTest, ReadsCodes) {
    EXPECT_TRUE(PieceModeUtil::isNormalMode(100) && PieceModeUtil::isNormalMode(199));
    EXPECT_FALSE(PieceModeUtil::isNormalMode(99) || PieceModeUtil::isNormalMode(200));
    EXPECT_TRUE(PieceModeUtil::isLockMode(1116));
    EXPECT_FALSE(PieceModeUtil::isLockDropMode(1116));
    // The tens digit is the kind of fence and the last digit its turn: 1423 is fence 2, turned by
    // 3.
    EXPECT_EQ(PieceModeUtil::getFenceType(1423), 2);
    EXPECT_EQ(PieceModeUtil::getRotateIndex(1423), 3);
    EXPECT_EQ(PieceModeUtil::getRotateIndex(140), 0);
    EXPECT_EQ(PieceModeUtil::getCarouselRotateIndex(10105), 5);
}

TEST(PuzzleMathUtilTest, DrawsWithinBoundsAndLimits) {
    const struct {
        const char* range;
        int limitMin, limitMax;
        int low, high;
    } cases[]{{"1,2", 1, 10, 1, 2},       {"3,1", 1, 10, 3, 3},  {"0,20", 1, 10, 1, 10},
              {"3,", 1, 10, 3, 3},        {"2,x", 1, 10, 2, 10}, {"-2,-1", -10, -1, -2, -1},
              {"x,-2", -10, -1, -10, -2}, {"5", 1, 10, 1, 3},    {"5", -10, -1, -1, -1}};
    for (const auto& [range, limitMin, limitMax, low, high] : cases) {
        std::set<int> drawn;
        // With at most ten values, 300 draws practically can't miss either end.
        for (int i = 0; i < 300; ++i) drawn.insert(PuzzleMathUtil::getRandomFromRange(range, limitMin, limitMax));
        EXPECT_EQ(*drawn.begin(), low) << range;
        EXPECT_EQ(*drawn.rbegin(), high) << range;
    }
}

// Both kinds of draws run out of 100, but one that equals a bound goes different ways.
TEST(PuzzleMathUtilTest, ColorsAndKindsFollowTheirWeights) {
    auto stage = std::make_shared<LevelVo>();
    stage->colorNum = 4;
    stage->customPieceRatio = 100;
    stage->customPieceDescription = "20,40,10,30";
    stage->hatenaPieceDescription = "0,50,30,0,0,0,0,0,0,20";  // the tenth has no kind
    PuzzlePlayInfo::stageData = stage;
    PuzzlePlayInfo::readyGame(5);
    ASSERT_TRUE(PuzzlePlayInfo::isUseProb);

    SFMT same = PuzzlePlayInfo::mt;
    for (int i = 0; i < 1000; ++i) {
        const unsigned color = same.nextUint(100);
        // The weights are used from the largest down, 40, 30, 20 and 10, which adds up to the
        // bounds 40, 70 and 90. A draw of 40 still belongs to the first slot.
        const std::size_t slot = color <= 40 ? 0 : color <= 70 ? 1 : color <= 90 ? 2 : 3;
        EXPECT_EQ(PieceModeUtil::getRandomColorId(), PuzzlePlayInfo::colorSet[slot]) << color;
        const unsigned kind = same.nextUint(100);
        // Here a draw of 50 already belongs to the second kind. From 80 on the weight of the tenth
        // entry applies, which ends as a plain 100.
        EXPECT_EQ(PieceModeUtil::getRandomPieceMode(PuzzlePlayInfo::changeModeProb), kind < 50   ? 200U
                                                                                     : kind < 80 ? 300U
                                                                                                 : 100U);
    }
}
