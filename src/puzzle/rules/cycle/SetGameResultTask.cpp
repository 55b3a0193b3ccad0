/*
 * Keeps the outcome that getGameResult gives at this moment in isWin.
 */
#include "puzzle/rules/cycle/SetGameResultTask.h"

#include "puzzle/model/PuzzleResultInfo.h"

void SetGameResultTask::act() {
    PuzzleResultInfo::isWin = PuzzleResultInfo::getGameResult();
}
