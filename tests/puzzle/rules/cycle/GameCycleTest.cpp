/*
 * Follows whole turns through the game cycle, from the trace over erasing and falling to the next
 * chain or the end of the play. The tests check what a turn costs in turns, time and frames, what
 * pauses and windows hold up, and by which ways a play ends or goes on. Most of the state is
 * global and read directly, while stops tells how often a play has ended. trace only starts a
 * turn, so results that need the whole of it are read after endTurn.
 */
#include "puzzle/rules/cycle/GameCycle.h"

#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/AlertDialogs.h"
#include "platform/window/TouchInput.h"
#include "player/Finger.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleResultInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "puzzle/rules/DrawnPlay.h"

namespace {

class GameCycleTest : public DrawnPlay {
protected:
    // The chain of the tests is the top row. What lies in the two rows below it keeps its place,
    // so the dynamite can be read at (1, 2) after the turn.
    static constexpr const char* ROWS = R"(
        0    0    0
        1    1    1
        1    2!9  1R0
    )";

    static int turns() { return GameGlobal::turnLogic.currentTurnNum; }
    static unsigned dynamite() { return FieldData::getPiece(1, 2)->mode; }

    void playTimed(const char* rows, unsigned seconds) {
        stage.gameClearType = "time";
        stage.totalSecond = seconds;
        play(rows);
    }
};

}  // namespace

TEST_F(GameCycleTest, OnlyAChainCostsATurn) {
    saved.shuffleItemNum = 1;
    play(ROWS);
    EXPECT_EQ(turns(), 10);
    trace({{0, 0}, {1, 0}, {2, 0}});
    // The chain is still being worked off, so the item is refused although there is one.
    EXPECT_FALSE(cycle->useItem(GameCycle::Item::SHUFFLE));
    endTurn();
    EXPECT_EQ(turns(), 9);
    EXPECT_EQ(dynamite(), 808U);
    EXPECT_EQ(cover(2, 2), 1501U);

    EXPECT_FALSE(cycle->useItem(GameCycle::Item::FLIP));
    EXPECT_TRUE(cycle->useItem(GameCycle::Item::SHUFFLE));
    endTurn();
    EXPECT_EQ(turns(), 9);
    // The shuffle neither counts the dynamite down nor turns the cover at (2, 2), and it leaves
    // the dynamite in its cell.
    EXPECT_EQ(dynamite(), 808U);
    EXPECT_EQ(cover(2, 2), 1501U);
    // The save held a single shuffle, which is used up now.
    EXPECT_FALSE(cycle->useItem(GameCycle::Item::SHUFFLE));
}

// Frames from the lifted finger to the next chain; a pause adds none.
TEST_F(GameCycleTest, ATurnTakesItsTime) {
    // The numbers build on each other: a plain chain takes 8 frames and a bill adds 32, which
    // gives 40 alone and 83 + 32 = 115 together with a person.
    const struct {
        const char *chain, *below;
        int frames;
    } cases[]{{"0 0 0", "1 1 1", 8},      {"0b1 0 0", "1 1 1", 40}, {"0!9 0 0", "1 1 1", 34}, {"0p 0 0", "1 1 1", 83},
              {"0p 0b1 0", "1 1 1", 115}, {"0 0 0", "1 1H 1", 57},  {"0 0 0", "1 1C 1", 20}};
    // Three pieces bring 300, so this score is reached by the chain itself and the case with H
    // takes its longer time.
    stage.shutterScore = 300;
    for (const auto& [chain, below, frames] : cases) {
        for (const int paused : {0, 100}) {
            play(std::string(chain) + '\n' + below + "\n 2 1 2");
            trace({{0, 0}, {1, 0}, {2, 0}});  // and a frame
            cycle->pause();
            RunLoop::instance().advanceFrames(paused);
            cycle->resume();
            // Starts at 1 for the frame that trace has already used.
            int passed = 1;
            for (; !cycle->isWaitingForTrail(); ++passed) RunLoop::instance().advanceFrame();
            EXPECT_EQ(passed, frames) << chain << " over " << below;
        }
    }
}

// A trace that a pause breaks off is dropped as a whole. The finger is lifted during the pause,
// and neither that nor resuming may turn the touched pieces into a chain.
TEST_F(GameCycleTest, APauseTakesTheFingerOffTheField) {
    play(ROWS);
    std::vector<Point> places;
    RunLoop& loop = RunLoop::instance();
    for (int x : {0, 1, 2}) places.push_back(finger::placeOfCell(x, 0));
    loop.post([&] { TouchInput::instance().began(0, places[0]); });
    loop.advanceFrame();
    for (int i : {1, 2, 2, 2}) {
        // The index is captured by value, as the touch is handled only when the loop runs its next
        // frame.
        loop.post([&, i] { TouchInput::instance().moved(0, places[static_cast<std::size_t>(i)]); });
        loop.advanceFrame();
    }
    EXPECT_TRUE(FieldData::getPiece(1, 0)->isTrailed);
    cycle->pause();
    EXPECT_FALSE(FieldData::getPiece(1, 0)->isTrailed);
    loop.post([&] { TouchInput::instance().ended(0, places[2]); });
    loop.advanceFrames(100);
    cycle->resume();
    endTurn();
    // No turn is spent and the first piece is still there; the same chain traced anew then counts
    // as usual.
    EXPECT_EQ(turns(), 10);
    EXPECT_EQ(code(0, 0), 100U);
    trace({{0, 0}, {1, 0}, {2, 0}});
    endTurn();
    EXPECT_EQ(turns(), 9);
}

// Whoever could leave it then would lose a life for a play that he has won.
TEST_F(GameCycleTest, TheHeaderStaysShutUntilAChainCanBegin) {
    struct : IGameHeader {
        void enableUI(unsigned index) override { isOpen = index == 1; }
        bool isOpen = false;
    } header;
    GameGlobal::header = &header;
    // Pauses and resumes every 20 frames until the play has stopped, because resuming is the step
    // that could open the header too early.
    const auto expectShut = [&] {
        while (stops == 0) {
            cycle->pause();
            cycle->resume();
            EXPECT_FALSE(header.isOpen);
            RunLoop::instance().advanceFrames(20);
        }
    };
    // The first chain reaches this target, so from then on the play is won and only its end is
    // still running.
    stage.targetScore = 300;
    play(ROWS);
    EXPECT_TRUE(header.isOpen);
    trace({{0, 0}, {1, 0}, {2, 0}});
    expectShut();

    // Here no chain is traced: the target is met by the saved score, and the five seconds run out
    // by themselves.
    saved.stageType = "weeklyStageMoney";
    saved.totalScore = 300;
    playTimed(ROWS, 5);
    EXPECT_TRUE(header.isOpen);
    while (cycle->isWaitingForTrail()) RunLoop::instance().advanceFrame();
    expectShut();
}

TEST_F(GameCycleTest, TimeStandsStillWithThePlay) {
    playTimed(ROWS, 60);
    // Some frames may have passed while the play began, so the test compares with this count and
    // not with zero.
    const int passed = GameGlobal::timer.counter;
    RunLoop::instance().advanceFrames(60);
    EXPECT_EQ(GameGlobal::timer.counter, passed + 60);
    cycle->pause();
    RunLoop::instance().advanceFrames(600);
    // The window is shown while the cycle is still paused, so resuming must not start the clock as
    // long as it is open.
    AlertDialogs::instance().show(*cycle, {}, [](const AlertAnswer&) {});
    cycle->resume();  // the window in front of it was still closing
    RunLoop::instance().advanceFrames(600);
    AlertDialogs::instance().dismiss();
    // No frame runs between closing the window and hiding the stage, so the counter has no chance
    // to move in between.
    Stage::instance().setHidden(true);
    RunLoop::instance().advanceFrames(600);
    Stage::instance().setHidden(false);
    EXPECT_EQ(GameGlobal::timer.counter, passed + 60);
}

// It ends a trace, but lets the pieces of a chain vanish and fall.
TEST_F(GameCycleTest, TimeRunsOut) {
    playTimed(ROWS, 10);
    // Ten seconds are 600 frames, so the time is up for certain.
    RunLoop::instance().advanceFrames(700);
    endTurn();
    EXPECT_EQ(stops, 1);
    EXPECT_FALSE(PuzzleResultInfo::isWin);

    cycle->continueTurns();
    cycle->continueGame();
    // Continuing gives the full ten seconds back.
    EXPECT_EQ(GameGlobal::timer.lifeCount(), 600U);
    endTurn();
    EXPECT_EQ(PuzzlePlayInfo::continueCount, 1);
    EXPECT_TRUE(PuzzlePlayInfo::enableGame);
}

TEST_F(GameCycleTest, DynamiteEndsThePlayUnlessItIsContinued) {
    play(R"(
        0    0    0
        1    1    1
        1    2!1  1
        2    1##  1!1
    )");
    trace({{0, 0}, {1, 0}, {2, 0}});
    endTurn();
    EXPECT_EQ(stops, 1);
    EXPECT_TRUE(PuzzlePlayInfo::isFireDynamite);
    EXPECT_FALSE(PuzzleResultInfo::isWin);
    EXPECT_EQ(cover(1, 3), 1120U);
    EXPECT_EQ(code(0, 2), 101U);
    // No dynamite with a count of 1 is left that could end the continued play at once.
    EXPECT_EQ(FieldData::getExistDynamiteAt(1), -1);

    cycle->continueTurns();
    cycle->continueGame();
    endTurn();
    EXPECT_EQ(stops, 1);
    // 10 turns at the start, less 1 for the chain, and 5 more for continuing.
    EXPECT_EQ(turns(), 14);
    EXPECT_TRUE(PuzzlePlayInfo::enableGame);
}

TEST_F(GameCycleTest, AWinTurnsWhatIsLeftIntoMoney) {
    stage.targetScore = 300;
    play(ROWS);
    trace({{0, 0}, {1, 0}, {2, 0}});
    endTurn();
    EXPECT_EQ(stops, 1);
    EXPECT_TRUE(PuzzleResultInfo::isWin);
    EXPECT_EQ(turns(), 0);
    EXPECT_FALSE(FieldData::getExistEvolvePiece());
    // The chain itself brings only 300; the rest comes from the 9 turns that were left and the
    // bills.
    EXPECT_GT(PuzzleScoreInfo::totalScore(), 5000);
}

// The bills that are left would otherwise be fired for ever.
TEST_F(GameCycleTest, DynamiteEndsAWonWeeklyHunt) {
    // The same chain reaches the target and lets the dynamite run down to zero, and the dynamite
    // decides.
    stage.targetScore = 300;
    saved.stageType = "weeklyStageMoney";
    playTimed(R"(
        0    0    0
        1    1b1  1
        1    2!1  1p
    )",
              60);
    trace({{0, 0}, {1, 0}, {2, 0}});
    endTurn();
    EXPECT_EQ(stops, 1);
    EXPECT_FALSE(PuzzleResultInfo::isWin);
}

// Cells that fall away after one erasure leave nothing to play on.
TEST_F(GameCycleTest, ABoardWithoutRoomForAChainIsLost) {
    // The three cells under the chain fall away and become 999, so just two cells remain.
    play("0%100 0%100 0%100 1 1");
    trace({{0, 0}, {1, 0}, {2, 0}});
    endTurn();
    EXPECT_EQ(stops, 1);
    EXPECT_TRUE(PuzzlePlayInfo::isNotTrail);
    EXPECT_EQ(code(0, 0), 999U);
}

TEST_F(GameCycleTest, AKeyOpensTheWallsAroundIt) {
    play(R"(
        1    2    1    2
        1    1    k    2
        0    0    0    2
        1W   1W   2W   2
        1    2    1    1
    )");
    trace({{0, 2}, {1, 2}, {2, 2}});
    endTurn();
    // The key falls from (2, 1) to (2, 2) and opens the cells that touch it. Odd columns sit half
    // a cell higher, so these are (1, 3) and (2, 3), while (0, 3) is two columns away.
    EXPECT_EQ(cover(0, 3), 1300U);
    EXPECT_EQ(cover(1, 3), 0U);
    EXPECT_EQ(cover(2, 3), 0U);
    EXPECT_EQ(turns(), 9);

    stage.gravityData = {-1, -1, -1, -1};  // it rises against them
    play(R"(
        1    2    1    1
        1W   1W   2W   2
        0    0    0    2
        1    1    k    2
        1    2    1    2
    )");
    trace({{0, 2}, {1, 2}, {2, 2}});
    endTurn();
    // The key rises from (2, 3) to (2, 2). This is no mirror image of the first board: because of
    // the raised odd columns, (2, 2) touches (1, 2) and (1, 3) but not (1, 1), whose wall stays.
    EXPECT_EQ(cover(1, 1), 1300U);
    EXPECT_EQ(cover(2, 1), 0U);
}

// Whatever the play is doing when its time is up, it ends once, and as what it then is.
TEST_F(GameCycleTest, TimeMayRunOutAtAnyMomentOfATurn) {
    constexpr const char* FULL = R"(
        0    0    0b0  1    2
        1    1p   2    1    2
        2    1    1!9  2    1
        1    2    1    2+3  1
    )";
    // Steps of 7 frames move the end of the time through the whole turn, from the trace to past
    // the last fall.
    for (int left = 1; left < 240; left += 7) {
        for (const unsigned target : {300U, 1'000'000U}) {
            stage.targetScore = target;
            playTimed(FULL, 60);
            // Leaves left + 10 frames, so between 11 and 249.
            GameGlobal::timer.counter = GameGlobal::timer.counterSaveNum = 60 * 60 - left - 10;
            trace({{0, 0}, {1, 0}, {2, 0}});
            endTurn();
            while (stops == 0) RunLoop::instance().advanceFrame();
            // A second end would show up within these frames.
            RunLoop::instance().advanceFrames(600);
            EXPECT_EQ(stops, 1) << left;
            EXPECT_EQ(PuzzleResultInfo::isWin, target == 300) << left;
        }
    }
}
