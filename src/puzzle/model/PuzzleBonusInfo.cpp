#include "puzzle/model/PuzzleBonusInfo.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleResultInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"

bool PuzzleBonusInfo::enableBonus() {
    // A board on which a dynamite is going off would never come to rest.
    if (PuzzlePlayInfo::isFireDynamite || !PuzzleResultInfo::getGameResult()) return false;
    if (FieldData::getExistEvolvePiece()) return true;
    if (PuzzleStageTypeInfo::isWeekly()) return false;
    return PuzzlePlayInfo::stageData->isTimed() ? GameGlobal::timer.enableGame() : GameGlobal::turnLogic.enableGame();
}
