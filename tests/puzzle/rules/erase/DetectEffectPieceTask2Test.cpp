/*
 * Checks what bills, persons and dynamite in a chain clear beyond the chain itself, and what stops
 * or turns their lines. Each test draws a board, traces a chain and compares the emptied cells,
 * written as column and row, so "21" is column 2, row 1. Odd columns sit half a cell higher than
 * even ones, which is why a slanting line changes its row only at every other step.
 */
#include "puzzle/rules/erase/DetectEffectPieceTask2.h"

#include "puzzle/model/PuzzleScoreInfo.h"
#include "puzzle/rules/DrawnPlay.h"

using DetectEffectPieceTask2Test = DrawnPlay;

TEST_F(DetectEffectPieceTask2Test, BillsClearTheirLine) {
    const struct {
        const char *bill, *cells;
    } cases[]{{"0b0", "00 01 02 12 22 "},
              {"0b1", "02 12 21 22 31 "},
              {"0b2", "02 12 13 22 23 "},
              {"0d0", "00 01 02 03 12 22 "},
              {"0d4", "02 12 21 22 31 "}};
    for (const auto& [bill, cells] : cases) {
        play("1 2 1 2\n 2 1 2 1\n" + std::string(bill) + " 0 0 1\n 1 2 1 2");
        trace({{0, 2}, {1, 2}, {2, 2}});
        EXPECT_EQ(emptied(), cells) << bill;
    }
}

TEST_F(DetectEffectPieceTask2Test, ALineEndsBeforeWhatIsClosed) {
    // The block lies at (0, 1), in the way of a line that climbs from (0, 3). If it holds, (0, 0)
    // behind it stays; a hole is passed without being listed itself.
    const struct {
        const char *block, *cells;
    } cases[]{{"1H", "02 03 13 23 "},       {"1G2", "02 03 13 23 "},       {"1W", "02 03 13 23 "},
              {"1B", "02 03 13 23 "},       {"1F1", "02 03 13 23 "},       {"1F0", "00 01 02 03 13 23 "},
              {"1#", "00 01 02 03 13 23 "}, {"1##", "00 01 02 03 13 23 "}, {".", "00 02 03 13 23 "}};
    // Out of reach, so that H is still closed when the line arrives.
    stage.shutterScore = 1'000'000;
    for (const auto& [block, cells] : cases) {
        play("1 2 1\n" + std::string(block) + " 1 2\n 2 2 1\n 0b0 0 0");
        trace({{0, 3}, {1, 3}, {2, 3}});
        EXPECT_EQ(emptied(), cells) << block;
    }
}

// A vertical line comes back, over tiles that it has turned already; a diagonal one goes on to the other side.
TEST_F(DetectEffectPieceTask2Test, MirrorsTurnLines) {
    play(R"(
        1M   1    2
        2~   2    1
        1~   1    2
        0b0  0    0
        1~   2    1
    )");
    trace({{0, 3}, {1, 3}, {2, 3}});
    EXPECT_EQ(emptied(), "01 02 03 04 13 23 ");
    EXPECT_EQ(cover(0, 0), 9000U);
    // The line crosses this tile on the way up and again on the way back, but (0, 4) only once, so
    // the two end up different.
    EXPECT_EQ(floor(0, 1), 1020U);
    EXPECT_EQ(floor(0, 4), 1030U);

    play(R"(
        1    1    2    2    1
        2    2    1    1    2
        1    1    2    1    2
        2    1    2    1M   2
        0b1  0    0    1    1
    )");
    trace({{0, 4}, {1, 4}, {2, 4}});
    // The line climbs over (1, 4) and (2, 3) to the mirror at (3, 3), and from there on to the
    // left over (2, 2) and (1, 2) to (0, 1).
    EXPECT_EQ(emptied(), "01 04 12 14 22 23 24 ");
}

TEST_F(DetectEffectPieceTask2Test, GlassBearsOneHitOfEachBill) {
    const struct {
        const char *coin, *cells;
        unsigned glass;
    } cases[]{{"0", "04 14 24 40 41 43 44 ", 1720}, {"0b1", "04 14 23 24 33 34 40 41 42 43 44 ", 0}};
    for (const auto& [coin, cells, glass] : cases) {
        play("1 2 1 2 1\n 2 1 2 1 2\n 1 2 1 2 1g2\n 2 1 2 1 2\n" + std::string(coin) + " 0 0 0 0b0");
        trace({{0, 4}, {1, 4}, {2, 4}, {3, 4}, {4, 4}});
        EXPECT_EQ(emptied(), cells) << coin;
        EXPECT_EQ(cover(4, 2), glass) << coin;
    }
}

TEST_F(DetectEffectPieceTask2Test, WhatALineReachesActsNext) {
    play(R"(
        1b2  2    1    2
        2    1    1    2*
        0b0  0    0    2p
        1    1    1    2#
    )");
    trace({{0, 2}, {1, 2}, {2, 2}});
    // The first bill hits the one at (0, 0), whose line runs down over (1, 1) and (2, 1) to the
    // person at (3, 2). He takes the pieces of color 2, also the one under the cover at (3, 3).
    EXPECT_EQ(emptied(), "00 01 02 10 11 12 21 22 30 31 32 33 ");
    EXPECT_EQ(floor(3, 1), 0U);
    EXPECT_EQ(cover(3, 3), 0U);
}

TEST_F(DetectEffectPieceTask2Test, APersonTakesItsColorFromUnderCovers) {
    play(R"(
        0##  2    0M   0g1
        2    0g3  1    0*
        0p   0    0    2
        0!5  1    2    2
    )");
    trace({{0, 2}, {1, 2}, {2, 2}});
    EXPECT_EQ(emptied(), "00 02 03 12 13 20 22 30 31 ");  // the dynamite takes its neighbour with it
    // One hit is not enough for this glass, so its piece stays and (1, 1) is missing from the list
    // above.
    EXPECT_EQ(cover(1, 1), 1750U);
    for (const auto& [xId, yId] : {Cell{0, 0}, Cell{2, 0}, Cell{3, 0}}) EXPECT_EQ(cover(xId, yId), 0U);
}

// The chain brings 1500, the coin above him 100 and he another 1000.
TEST_F(DetectEffectPieceTask2Test, ATracedPersonIsPaidAgainWhenALineReachesHim) {
    play(R"(
        1    2    1
        0p   2    1
        0b0  0    2
    )");
    // The person comes first in the chain and lies right above the bill, so its line meets him
    // again.
    trace({{0, 1}, {0, 2}, {1, 2}});
    endTurn();
    EXPECT_EQ(PuzzleScoreInfo::totalScore(), 2600);
}

// With several persons in the chain, other colors follow.
TEST_F(DetectEffectPieceTask2Test, TwoPersonsTakeTwoColors) {
    play(R"(
        1    1    1
        1    1    1
        0p   0p   0
    )");
    trace({{0, 2}, {1, 2}, {2, 2}});
    // One takes color 0 and the other color 1, which leaves nothing of this board.
    EXPECT_EQ(emptied(), "00 01 02 10 11 12 20 21 22 ");
}
