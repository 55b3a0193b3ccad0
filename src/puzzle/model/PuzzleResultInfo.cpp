/*
 * Decides the win from the board, the clear conditions and the money, computed afresh on each
 * call; only isWin is stored.
 */
#include "puzzle/model/PuzzleResultInfo.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PuzzleClearConditionInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"

bool PuzzleResultInfo::getGameResult() {
    return hasOnlyMoneyToEarn() && PuzzleScoreInfo::hasReached(PuzzlePlayInfo::stageData->targetScore);
}

bool PuzzleResultInfo::isOver() {
    // Reads the stored win, not the current board.
    return isWin && !PuzzlePlayInfo::enableGame;
}

bool PuzzleResultInfo::hasOnlyMoneyToEarn() {
    return FieldData::isAllErase() && PuzzleClearConditionInfo::getGameResult();
}
