/*
 * Runs the two limits of a play, time and turns, without a board. Time is counted in frames, 60 to
 * a second. A gain comes in two steps, first to what is saved and then to what is shown, and the
 * helper for the timer takes both at once.
 */
#include "puzzle/model/TimerLogic.h"

#include <gtest/gtest.h>

#include "puzzle/model/TurnLogic.h"

namespace {

struct TimerLogicTest : testing::Test {
    TimerLogic timer;

    void pass(int seconds) {
        for (int frame = 0; frame < seconds * 60; ++frame) timer.progress();
    }
    void win(int seconds) {
        timer.recover({seconds}, true);
        timer.recover({seconds}, false);
    }
};

// 55 seconds are left, and 10 more make 65. Then the total grows along; without the flag the gain
// stops at the initial 60.
TEST_F(TimerLogicTest, GrowsByMoreThanHasPassed) {
    timer.readyGame(60, true);
    pass(5);
    win(10);
    EXPECT_EQ(timer.lifeSecond(), 65U);
    EXPECT_EQ(timer.getTotalCount(), 65 * 60);

    timer.readyGame(60, false);
    pass(5);
    win(10);
    EXPECT_EQ(timer.lifeSecond(), 60U);
}

TEST_F(TimerLogicTest, NeverLosesByAGain) {
    timer.readyGame(120, true);
    pass(1);
    win(5);
    // Gains end at 99 seconds, or at the initial time if that was longer: 119 + 5 stops at 120 and
    // isn't cut to 99.
    EXPECT_EQ(timer.lifeSecond(), 120U);

    timer.readyGame(90, true);
    win(30);
    EXPECT_EQ(timer.lifeSecond(), 99U);
    win(-100);
    EXPECT_EQ(timer.lifeCount(), 0U);
    EXPECT_FALSE(timer.enableGame());
}

TEST_F(TimerLogicTest, ContinuesWithExactlyWhatWasBought) {
    timer.readyGame(30, true);
    pass(30);
    EXPECT_FALSE(timer.enableGame());
    timer.continueGame(10, true);
    EXPECT_EQ(timer.lifeCount(), 600U);

    timer.readyGame(30, true);
    pass(10);
    timer.continueGame(10, false);
    // The 20 seconds that were left are kept, and the 10 are added to them.
    EXPECT_EQ(timer.lifeSecond(), 30U);
}

TEST_F(TimerLogicTest, WarnsOnceWhenTenSecondsAreLeft) {
    int warnings = 0;
    timer.onTenSeconds = [&] { ++warnings; };
    timer.readyGame(12, true);
    pass(1);
    EXPECT_EQ(warnings, 0);
    pass(2);
    EXPECT_EQ(warnings, 1);
    // This lifts the time from 9 to 11 seconds, so it passes ten a second time and warns again.
    win(2);
    pass(3);
    EXPECT_EQ(warnings, 2);
}

TEST(TurnLogic, SavesGainsBeforeTheyAreShown) {
    TurnLogic turns;
    turns.readyGame(1);
    turns.recover({3}, true);
    turns.progress();
    // No turn is shown any more, but the saved count is 1 + 3 - 1 = 3, and that one decides
    // whether the play goes on.
    EXPECT_TRUE(turns.enableGame());
    EXPECT_EQ(turns.currentSaveTurnNum, 3);
    EXPECT_EQ(turns.currentTurnNum, 0);
    turns.recover({3});
    // Several gains are added up: 3 - 6 ends the play, though 3 turns are still shown.
    turns.recover({-5, -1}, true);
    EXPECT_EQ(turns.currentTurnNum, 3);
    EXPECT_FALSE(turns.enableGame());

    turns.readyGame(97);
    turns.continueGame(5);
    EXPECT_EQ(turns.currentSaveTurnNum, 99);
}

}  // namespace
