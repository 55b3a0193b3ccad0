/*
 * Works out from the shared records whether the play is won and whether it may go on.
 */
#include "puzzle/rules/cycle/PlayStateTasks.h"

#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleResultInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"

void SetGameEnabeTask::act() {
    const bool isTimed = PuzzlePlayInfo::stageData->isTimed();
    const bool isLeft = isTimed ? GameGlobal::timer.enableGame() : GameGlobal::turnLogic.enableGame();
    // The weekly hunt for money goes on after it is won.
    const bool isOver = PuzzleResultInfo::isWin && !(isTimed && PuzzleStageTypeInfo::isWeeklyMoney());
    // Needs a fresh isWin, so SetGameResultTask runs before it. A fired dynamite ends the play
    // even with turns left.
    PuzzlePlayInfo::enableGame = !PuzzlePlayInfo::isFireDynamite && isLeft && !isOver;
}

void SetGameResultTask::act() {
    PuzzleResultInfo::isWin = PuzzleResultInfo::getGameResult();
}
