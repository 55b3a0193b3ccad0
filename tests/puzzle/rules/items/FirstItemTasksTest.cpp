/*
 * Plays boards with items switched on in the saved data and checks that they take effect once,
 * also when the play is saved and resumed. The items are set before play(), which runs the
 * opening, and resume() goes on from the save. PuzzleOnetimeItemInfo::awaitsTurns is shared state
 * that marks turns still to be given, so a test that wants more of them sets it again. The flip
 * coin, which is used during the play, is checked on the same kind of board.
 */
#include "puzzle/rules/items/FirstItemTasks.h"

#include "data/ItemID.h"
#include "data/OnetimeItemId.h"
#include "platform/flow/RunLoop.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzleOnetimeItemInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "puzzle/rules/DrawnPlay.h"
#include "puzzle/rules/cycle/StateSaveTask.h"

namespace {

class FirstItemTasksTest : public DrawnPlay {
protected:
    static constexpr const char* ROWS = R"(
        0    0    0    1    1
        2    2v   2#   1    1
        1!5  2+3  2?   1    1
        1    1    1    1    1
    )";

    // Runs the task of one item by hand, outside the opening. The flag is raised first, since
    // turns are given just while it is set. The 600 frames are a limit, so that a task that never
    // ends fails the test instead of hanging it.
    static void use(int onetimeItem) {
        PuzzleOnetimeItemInfo::awaitsTurns = true;
        const auto task = std::make_shared<OnetimeItemTask>(onetimeItem);
        task->execute();
        for (int i = 0; task->isExecuting() && i < 600; ++i) RunLoop::instance().advanceFrame();
    }
};

}  // namespace

TEST_F(FirstItemTasksTest, ActOnceInTheOpening) {
    saved.enableBillItem = saved.enablePersonItem = saved.enableTurnUp = true;
    play(ROWS);
    // The first pass looks at the board after the opening, the second at the one that came back
    // from the save.
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(count(301), 3);
        EXPECT_EQ(count(401), 1);
        EXPECT_EQ(GameGlobal::turnLogic.currentTurnNum, 15);
        EXPECT_FALSE(PuzzleItemInfo::getEnableFirstItem());
        ASSERT_TRUE(resume());  // the save neither repeats them nor has lost them
    }
}

TEST_F(FirstItemTasksTest, TheSecondColorTakesTheFirst) {
    saved.enableReduceColor = true;
    play(ROWS);
    // Plain coins of color 2 become 101, with a stone on them or not, and the change piece becomes
    // 601. The piece at (1, 1) has the mode 5002, so its last digit does not follow the color.
    const struct {
        Cell cell;
        unsigned mode;
    } cases[]{{{0, 0}, 100}, {{0, 1}, 101}, {{1, 1}, 5002}, {{2, 1}, 101}, {{2, 2}, 601}};
    for (const auto& [cell, mode] : cases) EXPECT_EQ(FieldData::getPiece(cell[0], cell[1])->mode, mode);
    EXPECT_EQ(FieldData::getPiece(1, 2)->colorId, 1);
    // The first cell held a 2 and the other two held a 1, so this is a chain only if the new color
    // counts for tracing too.
    trace({{0, 1}, {0, 2}, {1, 3}});
    EXPECT_EQ(code(0, 1), 0U);
}

// The two that raise money neither add up, nor does the larger win.
TEST_F(FirstItemTasksTest, MoneyCountsMore) {
    // Three coins earn 300. MONEY_1 makes that 300 * 1.2 = 360, MONEY_3 doubles it to 600, and
    // enableMoneyUp gives 300 * 1.3 = 390. With both set the result stays at 390, not at 600 or
    // 780.
    const struct {
        int onetimeItem;
        bool enableMoneyUp;
        int money;
    } cases[]{{0, false, 300},
              {OnetimeItemId::MONEY_1, false, 360},
              {OnetimeItemId::MONEY_3, false, 600},
              {0, true, 390},
              {OnetimeItemId::MONEY_3, true, 390}};
    for (const auto& [onetimeItem, enableMoneyUp, money] : cases) {
        saved.onetimeItemId = onetimeItem;
        saved.enableMoneyUp = enableMoneyUp;
        play(ROWS);
        trace({{0, 0}, {1, 0}, {2, 0}});
        EXPECT_EQ(PuzzleScoreInfo::totalScore(), money) << onetimeItem << enableMoneyUp;
    }
}

TEST_F(FirstItemTasksTest, TurnsAreGivenOnce) {
    stage.turnNum = 85;
    saved.onetimeItemId = OnetimeItemId::TURN_5;
    saved.awaitsTurns = true;
    play("0 0 0");
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(GameGlobal::turnLogic.currentTurnNum, 90);
        ASSERT_TRUE(resume());
    }
    PuzzleOnetimeItemInfo::awaitsTurns = true;  // the game is closed while the goal is told
    StateSaveTask::save(GameStateData::ABNORMAL_END);
    ASSERT_TRUE(resume());
    EXPECT_EQ(GameGlobal::turnLogic.currentTurnNum, 95);

    // An item that raises money gives no turns, although use() has raised the flag.
    use(OnetimeItemId::MONEY_3);
    EXPECT_EQ(GameGlobal::turnLogic.currentTurnNum, 95);
    use(OnetimeItemId::TURN_2);
    EXPECT_EQ(GameGlobal::turnLogic.currentTurnNum, 97);
    use(ItemID::TURN_UP_COIN);
    EXPECT_EQ(GameGlobal::turnLogic.currentSaveTurnNum, 99);
}

TEST_F(FirstItemTasksTest, SecondsAreTwiceAsMany) {
    stage.gameClearType = "time";
    play("0 0 0");
    const int before = GameGlobal::timer.getTotalCount();
    use(OnetimeItemId::TURN_3);
    // Three turns become six seconds, at 60 counts a second.
    EXPECT_EQ(GameGlobal::timer.getTotalCount(), before + 6 * 60);
}

TEST_F(FirstItemTasksTest, TheFlipCoinHitsTilesAndWhatStandsOnThem) {
    saved.flipCoinItemNum = 1;
    play(R"(
        1*   1=   1    2
        2    2    0p** 1#~
        1    1    1    2
    )");
    ASSERT_TRUE(cycle->useItem(GameCycle::Item::FLIP));
    endTurn();
    EXPECT_EQ(floor(0, 0), 0U);
    EXPECT_EQ(floor(1, 0), 1030U);
    EXPECT_EQ(floor(2, 1), 0U);  // the person on it has fired
    // The stone on this cell takes the hit, and 1030 is left on the floor beneath it.
    EXPECT_EQ(floor(3, 1), 1030U);
    EXPECT_EQ(cover(3, 1), 0U);
    EXPECT_EQ(GameGlobal::turnLogic.currentTurnNum, 10);
    EXPECT_EQ(PuzzleItemInfo::flipCoinItemNum, 0U);
}

// What was left of it would take the next coin in its cell away.
TEST_F(FirstItemTasksTest, TheFlipCoinBreaksAStoneThatFellUnderACarousel) {
    saved.flipCoinItemNum = 1;
    play(R"(
        1    2    1    2    1
        2    1    SC*  1    2
        0    0    0    1    2
        1    2    1    2    1
    )");
    // The order in this set matters to the outcome, so it is turned round to put the stone and the
    // carousel the other way about.
    std::ranges::reverse(FieldData::allEnemySet);  // it came there after the carousel
    ASSERT_TRUE(cycle->useItem(GameCycle::Item::FLIP));
    endTurn();
    EXPECT_TRUE(FieldData::lockPieceSet.empty());
}
