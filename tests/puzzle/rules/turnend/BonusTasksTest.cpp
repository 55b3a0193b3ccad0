/*
 * Runs the tasks that follow the end of a play or a cleared board, each by itself, and checks what
 * they leave on the board, what they spend and what they pay. play() sets up the state that they
 * read, and the tasks are then started directly instead of through a turn.
 */
#include "puzzle/rules/turnend/BonusTasks.h"

#include "platform/flow/RunLoop.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/rules/DrawnPlay.h"

using BonusTasksTest = DrawnPlay;

TEST_F(BonusTasksTest, FiresTwoOfTheLowestKindAndMaySoMakeThree) {
    // The kinds are taken from the lowest up until there are at least two. Three bills give two
    // and end it. A single bill gives one, and the double bills then give two more, which makes 1
    // + 2 = 3. A lone person is taken alone.
    const struct {
        const char* row;
        int bills, doubleBills, persons;
    } cases[]{{"0b0 0b1 0b2 0d0 0p", 2, 0, 0},
              {"0b0 0d1 0d2 0d0 0p", 1, 2, 0},
              {"0d0 0 0p 0p 0p", 0, 1, 2},
              {"0 0 0 0 0p", 0, 0, 1},
              {"0 0 0 0 0", 0, 0, 0}};
    for (const auto& [row, bills, doubleBills, persons] : cases) {
        play(row);
        Task::run<EnforceFirePieceTask>();
        EXPECT_EQ(count(200), bills) << row;
        EXPECT_EQ(count(300), doubleBills) << row;
        EXPECT_EQ(count(400), persons) << row;
    }
}

TEST_F(BonusTasksTest, SpendsThreeTurnsOrSeconds) {
    stage.turnNum = 5;
    play("0 0 1 0# 0 0");
    Task::run<EvolveByResourceTask>();
    EXPECT_EQ(count(300), 3);
    EXPECT_EQ(GameGlobal::turnLogic.currentTurnNum, 2);
    // Two turns are left after the first run, so this one makes two double bills and stops at 0.
    Task::run<EvolveByResourceTask>();
    EXPECT_EQ(count(300), 5);
    EXPECT_EQ(GameGlobal::turnLogic.currentTurnNum, 0);

    stage.gameClearType = "time";
    play("0 0 1 0# 0 0");
    const int passed = GameGlobal::timer.counter;
    Task::run<EvolveByResourceTask>();
    EXPECT_EQ(count(300), 3);
    // Three seconds at 60 counts each. The counter tells the time that has passed, so spending
    // raises it.
    EXPECT_EQ(GameGlobal::timer.counter, passed + 180);
}

// The footer flashes for such money only.
TEST_F(BonusTasksTest, AClearedBoardAddsAFifthAsABonus) {
    struct Footer : IGameFooter {
        void updateScore(std::int64_t totalScore, bool bonus) override {
            score = totalScore;
            isBonus = bonus;
        }
        std::int64_t score = 0;
        bool isBonus = false;
    } footer;
    play("0 0 0 1 1 1");
    // Stands in for the real footer to catch what is reported. It lives on this stack, so the
    // global pointer is set back at the end.
    IGameFooter* const before = std::exchange(GameGlobal::footer, &footer);
    trace({{0, 0}, {1, 0}, {2, 0}});
    const std::int64_t earned = footer.score;
    EXPECT_GT(earned, 0);
    EXPECT_FALSE(footer.isBonus);
    const auto bonus = std::make_shared<AllEraseBonusTask>();
    bonus->execute();
    RunLoop::instance().advanceFrames(120);
    // Three coins earn 300, and the bonus makes it 300 * 6 / 5 = 360.
    EXPECT_EQ(footer.score, earned * 6 / 5);
    EXPECT_TRUE(footer.isBonus);
    GameGlobal::footer = before;
}
