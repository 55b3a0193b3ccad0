/*
 * Drags a finger over drawn boards and compares the chain that results with the one expected.
 * drag() returns the chain as text, with each cell written as ten times its column plus its row
 * and a space after it: (3, 1) is 31 and (0, 1) is 1. An empty text means that no chain was made.
 * After a chain or a cancelled touch, endTurn() brings the board to rest before the next drag.
 */
#include "puzzle/rules/trace/TrailTask.h"

#include "platform/flow/RunLoop.h"
#include "platform/window/TouchInput.h"
#include "player/Finger.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/rules/DrawnPlay.h"

namespace {

using TrailTaskTest = DrawnPlay;

}  // namespace

TEST_F(TrailTaskTest, ChainsNeighboursOfOneColor) {
    // Going back to the coin before the last takes the last one off, which is how 10 disappears
    // from the third chain. Going back to an earlier one, as in the fourth, changes nothing. Coins
    // of another color are skipped without ending the chain.
    const struct {
        const char* about;
        std::vector<Cell> cells;
        const char* chain;
    } cases[]{
        {"two are no chain", {{3, 0}, {4, 0}}, ""},
        {"another color is passed over", {{4, 0}, {4, 1}, {3, 1}, {3, 0}}, "40 31 30 "},
        {"back by one, and on another way", {{4, 0}, {3, 0}, {2, 0}, {1, 0}, {2, 0}, {2, 1}}, "40 30 20 21 "},
        {"nothing twice", {{4, 0}, {3, 0}, {2, 0}, {2, 1}, {3, 0}}, "40 30 20 21 "},
        {"a single one can't be taken back", {{1, 0}, {2, 1}}, ""},
    };
    for (const auto& [about, cells, chain] : cases) {
        play(R"(
            2  0  0  0  0
            1  2  0  0  2
        )");
        EXPECT_EQ(drag(cells), chain) << about;
    }
}

// The middle one of three in a row.
TEST_F(TrailTaskTest, LeavesOutWhatIsCoveredOrHasNoColor) {
    // The middle cell joins the two outer coins. If it is left out, they are not neighbours and no
    // chain of three is possible, so the result is empty and not a shorter chain.
    const struct {
        const char *cell, *chain;
    } cases[]{{"0", "1 11 21 "},  {"0b1", "1 11 21 "}, {"0p", "1 11 21 "}, {"0!5", "1 11 21 "}, {"0+2", "1 11 21 "},
              {"0?", "1 11 21 "}, {"0v", "1 11 21 "},  {"0*", "1 11 21 "}, {"k", ""},           {"s", ""},
              {"0#", ""},         {"0B", ""},          {"0g1", ""},        {"0M", ""},          {"0H", ""},
              {"0G2", ""},        {"0W", ""},          {".", ""}};
    // Keeps the shutter closed, or its cell would be open to the chain.
    stage.shutterScore = 1'000'000;
    for (const auto& [cell, chain] : cases) {
        play("1 1 1\n 0 " + std::string(cell) + " 0\n 2 2 1");
        EXPECT_EQ(drag({{0, 1}, {1, 1}, {2, 1}}), chain) << cell;
    }
}

TEST_F(TrailTaskTest, PassesFencesThroughTheirOpenSides) {
    // The fence stands on (1, 2), the fourth cell of the path. F41 lets the chain in and out
    // again, F34 lets it in but not on to (2, 2), and F2 does not let it in from (0, 2).
    const struct {
        const char *fence, *chain;
    } cases[]{{"0F41", "0 1 2 12 22 "}, {"0F34", "0 1 2 12 "}, {"0F2", "0 1 2 "}, {"0R41", "0 1 2 12 22 "}};
    for (const auto& [fence, chain] : cases) {
        play("0 1 1\n 0 1 1\n 0 " + std::string(fence) + " 0");
        EXPECT_EQ(drag({{0, 0}, {0, 1}, {0, 2}, {1, 2}, {2, 2}}), chain) << fence;
    }
}

TEST_F(TrailTaskTest, IsGivenUpFarFromItsEnd) {
    play(R"(
        0  0  0  1  1  2  2
        1  1  2  2  1  1  2
        1  1  2  2  1  1  2
    )");
    const auto release = [](double distance) {
        std::vector<Point> places{finger::placeOfCell(0, 0), finger::placeOfCell(1, 0), finger::placeOfCell(2, 0)};
        // The finger rests on the last coin for a few steps before it moves off, so that the chain
        // is complete by then.
        for (int i = 0; i < 3; ++i) places.push_back(places.back());
        const double scale = GameGlobal::puzzle->scaleX();
        places.push_back({places.back().x + distance * scale, places.back().y});
        finger::drag(places);
        return chain();
    };
    // The limit lies between 268 and 272, measured in units of the field, hence the scale. The
    // first release erases nothing, so the second can use the same coins.
    EXPECT_EQ(release(272), "");
    endTurn();
    EXPECT_EQ(release(268), "0 10 20 ");
}

TEST_F(TrailTaskTest, IsGivenUpWhenSomethingCoversTheField) {
    play("0 0 0 0\n 1 1 1 1");
    finger::hold(finger::placeOfCell(0, 0));
    // The finger is never lifted here, so without this the touch would still hold the coin at (0,
    // 0).
    TouchInput::instance().cancelCovered();
    endTurn();
    EXPECT_EQ(drag({{1, 0}, {2, 0}, {3, 0}}), "10 20 30 ");
}

// The next chain may begin while pieces still fall, but it can't end on one that is far above its cell.
TEST_F(TrailTaskTest, WaitsForItsLastPieceToLand) {
    // New coins are then of color 0 like those erased, so the same path is a chain by color both
    // times. What differs is whether the coins have landed.
    stage.colorNum = 1;
    play("0 1\n 0 1\n 0 1\n 0 1\n 0 1\n 0 1\n 0 1");
    drag({{0, 0}, {0, 1}, {0, 2}, {0, 3}, {0, 4}, {0, 5}, {0, 6}});
    while (!cycle->isWaitingForTrail()) RunLoop::instance().advanceFrame();
    EXPECT_EQ(drag({{0, 2}, {0, 1}, {0, 0}}), "");
    endTurn();
    EXPECT_EQ(drag({{0, 2}, {0, 1}, {0, 0}}), "2 1 0 ");
}
