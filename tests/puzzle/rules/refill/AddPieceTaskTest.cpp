/*
 * Erases a row of coins and checks what the refill brings in and how many random numbers it takes.
 * The number matters because the play has a single generator, PuzzlePlayInfo::mt: one draw more or
 * less would change what comes later from the same seed. A copy of the generator is taken before
 * the chain and compared with its state after the turn.
 */
#include "puzzle/rules/refill/AddPieceTask.h"

#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/rules/DrawnPlay.h"

namespace {

class AddPieceTaskTest : public DrawnPlay {
protected:
    static constexpr const char* ROWS = R"(
        0    0    0
        1    1    1
        1    1    1G5
    )";

    // How many numbers the play's generator has given since it was copied.
    static int drawsSince(SFMT before) {
        // Slides a window of three numbers along the old sequence until it equals the next three
        // of the current one; the steps taken are the draws. Three are compared so that one number
        // that happens to repeat is not taken for a match. Both generators are copies, so counting
        // does not disturb the play.
        SFMT now = PuzzlePlayInfo::mt;
        const std::array next{now.next(), now.next(), now.next()};
        std::array window{before.next(), before.next(), before.next()};
        int draws = 0;
        for (; window != next && draws < 1000; ++draws) window = {window[1], window[2], before.next()};
        return draws;
    }
};

}  // namespace

// Every later draw of a play depends on how many a refill takes.
TEST_F(AddPieceTaskTest, TakesItsDrawsInAFixedNumber) {
    // Three plain coins take 3 draws. A stone adds one to that, a change piece or a diamond two,
    // energy three and dynamite four.
    const struct {
        const char* about;
        unsigned LevelVo::* chance;
        unsigned value;
        int draws;
        unsigned kind;
    } cases[]{
        {"three coins", &LevelVo::dynamiteProbability, 0, 3, 0},
        {"dynamite", &LevelVo::dynamiteProbability, 10, 7, 800},
        {"stone", &LevelVo::lock1Probability, 10, 4, 1100},
        {"hard stone", &LevelVo::lock2Probability, 10, 4, 1100},
        {"energy", &LevelVo::energy1Probability, 10, 6, 700},
        {"energy lost", &LevelVo::energy2Probability, 10, 6, 700},
        {"change piece", &LevelVo::hatenaPieceRatio, 100, 5, 600},
        {"diamond", &LevelVo::diamondPieceRatio, 100, 5, 5000},
    };
    for (const auto& [about, chance, value, draws, kind] : cases) {
        // A fresh stage for each case, so that no chance set by the case before is still in
        // effect.
        stage = LevelVo();
        stage.targetScore = 1'000'000;
        stage.*chance = value;
        play(ROWS);
        const SFMT before = PuzzlePlayInfo::mt;
        trace({{0, 0}, {1, 0}, {2, 0}});
        endTurn();
        EXPECT_EQ(drawsSince(before), draws) << about;
        // Integer division drops the color: 801 / 100 * 100 is 800.
        const auto isOfKind = [kind](const Piece* piece) { return piece->mode / 100 * 100 == kind; };
        EXPECT_EQ(std::ranges::count_if(FieldData::pieceSet, isOfKind), kind == 0 ? 0 : 1) << about;
    }
}

TEST_F(AddPieceTaskTest, LeavesCellsBelowABlockEmpty) {
    play(R"(
        1    1    2
        1##  2    1
        0    0    0
        1    1    1
    )");
    trace({{0, 2}, {1, 2}, {2, 2}});
    endTurn();
    // The stone above still closes the column after the chain has hit it, while the open column
    // beside it is filled up to the top.
    EXPECT_EQ(code(0, 2), 0U);
    EXPECT_NE(code(1, 0), 0U);
}
