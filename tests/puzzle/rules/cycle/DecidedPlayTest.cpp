/*
 * Looks at plays whose result is settled or about to be: a win or loss that is interrupted and
 * resumed, the clock after a win, and energy that arrives at the very limit. The tests set up
 * stage and saved, which play then uses, so these must be filled before it is called. Several
 * tests step frame by frame to catch the exact moment of the decision, where endTurn would already
 * have run past it.
 */
#include <gtest/gtest.h>

#include "platform/flow/RunLoop.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleResultInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "puzzle/rules/DrawnPlay.h"

namespace {

class DecidedPlayTest : public DrawnPlay {
protected:
    static constexpr const char* ROWS = R"(
        0    0    0
        1    1    1
        1    2    1R0
    )";

    // The three pieces bring 300, so the target may not be higher than that. It stops at the first
    // frame that knows of the win, before the remaining turns are paid out.
    void win() {
        trace({{0, 0}, {1, 0}, {2, 0}});
        for (int frame = 0; frame < 600 && !PuzzleResultInfo::isWin; ++frame) RunLoop::instance().advanceFrame();
        ASSERT_TRUE(PuzzleResultInfo::isWin);
    }
};

}  // namespace

// Also with the money that was still to come.
TEST_F(DecidedPlayTest, AWinThatWasInterruptedStaysOne) {
    stage.targetScore = 300;
    play(ROWS);
    win();
    // Interrupts at four distances from the win, from its first frame to well into what follows.
    // Each pass ends with a new play and a new win, so the next one does not start from a resumed
    // game.
    for (const int frames : {0, 200, 300, 400}) {
        SCOPED_TRACE(frames);
        RunLoop::instance().advanceFrames(frames);
        const int score = PuzzleScoreInfo::totalScore();
        const int turns = GameGlobal::turnLogic.currentTurnNum;
        ASSERT_TRUE(resume());
        EXPECT_EQ(stops, 1);
        EXPECT_TRUE(PuzzleResultInfo::isWin);
        // If turns were left when the play was interrupted, resuming must still pay for them, at
        // least 700 in all. If none were left, the score just may not shrink.
        EXPECT_GE(PuzzleScoreInfo::totalScore(), score + (turns > 0 ? 700 : 0));
        EXPECT_EQ(GameGlobal::turnLogic.currentTurnNum, 0);
        play(ROWS);
        win();
    }
}

TEST_F(DecidedPlayTest, ALossThatWasInterruptedGivesNoTurnBack) {
    for (const bool isTimed : {false, true}) {
        SCOPED_TRACE(isTimed);
        stage.gameClearType = isTimed ? "time" : "turn";
        // One turn or one second is all there is, and the target is out of reach, so the play is
        // lost as soon as that is used up.
        stage.turnNum = stage.totalSecond = 1;
        stage.targetScore = 1'000'000;
        play(ROWS);
        // The timed play is lost by waiting alone; the other needs a chain to use its turn.
        if (!isTimed) trace({{0, 0}, {1, 0}, {2, 0}});
        for (int frame = 0; frame < 600 && PuzzlePlayInfo::enableGame; ++frame) RunLoop::instance().advanceFrame();
        const int score = PuzzleScoreInfo::totalScore();
        ASSERT_TRUE(resume());
        EXPECT_EQ(stops, 1);
        EXPECT_FALSE(PuzzleResultInfo::isWin);
        // Nothing is paid out for a loss, neither before nor after resuming.
        EXPECT_EQ(PuzzleScoreInfo::totalScore(), score);
    }
}

TEST_F(DecidedPlayTest, TheClockStopsWithTheWin) {
    stage.gameClearType = "time";
    stage.totalSecond = 60;
    stage.targetScore = 300;
    saved.stageType = "weeklyStage";
    play(ROWS);
    win();
    // Taken at the moment of the win, so the frames of endTurn would show if the clock still ran.
    const int time = GameGlobal::timer.counter;
    endTurn();
    EXPECT_EQ(stops, 1);
    EXPECT_EQ(GameGlobal::timer.counter, time);

    ASSERT_TRUE(resume());
    EXPECT_TRUE(PuzzleResultInfo::isWin);
    EXPECT_EQ(GameGlobal::timer.counter, time);
}

// A line brings its energy piece by piece, and no limit is passed on the way.
TEST_F(DecidedPlayTest, ALossMayBeMadeGoodByTheSameLine) {
    constexpr int LEFT = 6;
    const struct {
        std::string first, second;
        // What is left of 6 once both have arrived, with a floor at zero after each: 6 - 10 gives
        // 0, then + 4 gives 4. Adding them up at once would give 0 and lose the play.
        int left;
    } cases[]{{"-10", "+4", 4}, {"+4", "-10", 0}, {"-5", "+9", 10}, {"-10", "+1", 1}};
    stage.turnNum = LEFT;
    stage.totalSecond = 60;
    for (const auto& [first, second, left] : cases) {
        for (const bool isTimed : {false, true}) {
            SCOPED_TRACE(first + second + (isTimed ? " seconds" : " turns"));
            stage.gameClearType = isTimed ? "time" : "turn";
            play("0b3 0 0 1\n1" + first + " 1 2 2\n1" + second + " 2 1 2\n 1 2 2 1");
            TimerLogic& timer = GameGlobal::timer;
            // 54 of the 60 seconds are used, at 60 frames each: 3240 of 3600 frames, which leaves
            // 6 seconds.
            timer.counter = timer.counterSaveNum = (60 - LEFT) * 60;
            trace({{0, 0}, {1, 0}, {2, 0}});
            endTurn();
            if (isTimed) {
                EXPECT_NEAR(timer.lifeSecond(), std::max(left - 2, 0), 1) << "some have passed";
            } else {
                // The chain's own turn comes off after the energy: 4 becomes 3, while 1 becomes 0
                // and ends the play, just as 0 does.
                EXPECT_EQ(stops, left < 2);
                EXPECT_EQ(GameGlobal::turnLogic.currentTurnNum, std::max(left - 1, 0));
            }
        }
    }
}

// What is saved has lost the time of the flight.
TEST_F(DecidedPlayTest, TimeThatFillsTheClockArrivesWhole) {
    stage.gameClearType = "time";
    stage.totalSecond = 60;
    saved.stageType = "weeklyStage";
    play("0 0+9 0 1 2\n 1 2 1 2 1");
    trace({{0, 0}, {1, 0}, {2, 0}});
    constexpr unsigned FULL = 60 * 60 - 1;  // one frame passes at once
    const TimerLogic& timer = GameGlobal::timer;
    while (timer.lifeCount() < FULL) {
        // Ends the wait if the time never arrives: the clock would run down by 600 frames and fail
        // here.
        ASSERT_GT(timer.lifeCount(), FULL - 600);
        RunLoop::instance().advanceFrame();
    }
    // Both counts are read in the same frame, and this one lies more than 20 frames behind.
    EXPECT_LT(timer.lifeCount2(), FULL - 20);
}
