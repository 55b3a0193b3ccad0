/*
 * Plays chains on drawn boards and checks what they add to the win conditions, the weekly coin
 * counts and the result of the play. The stage and its conditions are set before play(), and the
 * counts are read back from the static info classes once the chain has been cleared.
 */
#include "puzzle/rules/erase/EraseNormalPieceTask.h"

#include "puzzle/model/PuzzleClearConditionInfo.h"
#include "puzzle/model/PuzzleResultInfo.h"
#include "puzzle/model/PuzzleWeeklyStageInfo.h"
#include "puzzle/rules/DrawnPlay.h"

using EraseNormalPieceTaskTest = DrawnPlay;

// Each condition is what counts, its color, and how many. A coin that becomes a bill counts as a coin.
TEST_F(EraseNormalPieceTaskTest, WhatIsErasedCountsTowardTheConditions) {
    stage.condition = "[[100,10,9],[90,10,9],[400,1,9],[700,10,9],[720,0,9],[800,10,9]]";
    saved.stageType = "weeklyStageMoney";
    play(R"(
        0    0    0    0    0b4  0+3  0-2
        1    2    1    2    1    2    1
        2    1    2    1    2    1    2
    )");
    trace({{0, 0}, {1, 0}, {2, 0}, {3, 0}, {4, 0}, {5, 0}, {6, 0}});
    emptied();
    // The fourth number of an entry is the count reached so far, out of the third.
    EXPECT_EQ(PuzzleClearConditionInfo::getJsonString(),
              "[[100,10,9,8],[90,10,9,1],[400,1,9,0],[700,10,9,1],[720,0,9,1],[800,10,9,0]]");
    EXPECT_EQ(PuzzleWeeklyStageInfo::play.useCoins,
              (std::map<std::string, int>{{"money1", 1}, {"money2", 0}, {"great", 0}}));
}

TEST_F(EraseNormalPieceTaskTest, APlayIsWonOnceEverythingWantedIsErased) {
    stage.targetScore = 0;
    stage.condition = "[[100,0,5]]";
    stage.colorNum = 1;
    play("0 0 0 1 1");
    // Five coins of color 0 are wanted: the first chain brings three, the second makes six. With
    // one color in the refill, the same three cells can be traced again.
    for (const bool isWon : {false, true}) {
        trace({{0, 0}, {1, 0}, {2, 0}});
        endTurn();
        EXPECT_EQ(PuzzleResultInfo::isWin, isWon);
    }
}
