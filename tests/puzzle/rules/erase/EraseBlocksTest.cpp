#include "puzzle/rules/DrawnPlay.h"

namespace {

class EraseBlocksTest : public DrawnPlay {
protected:
    EraseBlocksTest() { stage.shutterScore = 1'000'000; }
};

}  // namespace

TEST_F(EraseBlocksTest, AChainHitsWhatIsBesideIt) {
    play(R"(
        1##  2g3  1B   S    1M
        0    0    0    0    1G3
        1g1  2#   1H   2    1
    )");
    trace({{0, 1}, {1, 1}, {2, 1}, {3, 1}});
    EXPECT_EQ(cover(0, 0), 1120U);
    EXPECT_EQ(cover(1, 0), 1740U);
    EXPECT_EQ(cover(2, 0), 1130U);
    EXPECT_EQ(code(3, 0), 1125U);
    EXPECT_EQ(cover(4, 0), 0U);
    EXPECT_EQ(cover(0, 2), 0U);
    EXPECT_EQ(cover(1, 2), 0U);
    EXPECT_EQ(cover(2, 2), 1200U);
    EXPECT_EQ(cover(4, 1), 6003U);
}

// A bill in the chain fires along its row, double bills both ways.
TEST_F(EraseBlocksTest, ALineBreaksAnyStoneOnIt) {
    play(R"(
        1    1##  1    2    1
        2    S    2    1    2
        1    1g2  1    1g1  2
        0    0d0  0    0b0  1B
        1    1##  2    2    1
    )");
    trace({{0, 3}, {1, 3}, {2, 3}, {3, 3}});
    EXPECT_EQ(cover(1, 2), 1720U);  // by the chain; then the line
    endTurn();
    EXPECT_EQ(cover(1, 0), 0U);
    EXPECT_EQ(cover(1, 4), 0U);
    EXPECT_EQ(cover(3, 2), 0U);
    EXPECT_EQ(cover(4, 3), 1130U);
}

TEST_F(EraseBlocksTest, DynamiteBreaksEverythingBesideIt) {
    play(R"(
        1    1##  1    2    1
        2    1g3  1B   1    2
        1    0    0    0!9  2
        1    1    2    2##  1
    )");
    trace({{1, 2}, {2, 2}, {3, 2}});
    endTurn();
    EXPECT_EQ(cover(1, 0), 1110U);
    EXPECT_EQ(cover(2, 1), 0U);
    EXPECT_EQ(cover(3, 3), 0U);
}

// What a line makes of a change piece lies under the stone that it breaks.
TEST_F(EraseBlocksTest, OnlyTheUpperOfTwoStonesBreaks) {
    stage.hatenaPieceDescription = "0,0,0,0,0,0,0,100,0";
    play(R"(
        1    2    1    2    1
        2    2    2    1#?  2
        1    1    1    1    2
        0    0d0  0    0b0  1
        1    1    2    2    1
    )");
    trace({{0, 3}, {1, 3}, {2, 3}, {3, 3}});
    endTurn();
    EXPECT_EQ(cover(3, 1), 0U);
    EXPECT_EQ(count(1105), 1);
}

// It reaches what lies uppermost, and a falling stone that it takes off the board.
TEST_F(EraseBlocksTest, AFlipCoinSparesWhatLiesBelow) {
    stage.hatenaPieceDescription = "0,0,0,0,0,0,0,100,0";
    saved.flipCoinItemNum = 1;
    play(R"(
        1?g2*  2     1?M*  2     Sg2*
        0      0     0     1     2
        1      2     1     2     1
    )");
    ASSERT_TRUE(cycle->useItem(GameCycle::Item::FLIP));
    endTurn();
    EXPECT_EQ(cover(0, 0), 1720U);
    EXPECT_EQ(code(0, 0), 1105U);
    EXPECT_EQ(cover(2, 0), 0U);
    EXPECT_EQ(code(2, 0), 1105U);
    EXPECT_EQ(cover(4, 0), 1720U);
    EXPECT_EQ(code(4, 0), 0U);
    EXPECT_EQ(FieldData::lockPieceSet.size(), 2U);
}
