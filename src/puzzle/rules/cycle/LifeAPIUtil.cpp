/*
 * Saves the play and keeps the temporary count of used lives in step when it ends or is continued.
 */
#include "puzzle/rules/cycle/LifeAPIUtil.h"

#include "api/LifeAPI.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "puzzle/rules/cycle/StateSaveTask.h"

void LifeAPIUtil::onTurnEnd() {
    if (PuzzlePlayInfo::isNotTrail) {
        StateSaveTask::save(GameStateData::NORMAL_END);
    } else if (!PuzzleStageTypeInfo::isWeekly()) {
        StateSaveTask::save(GameStateData::NORMAL_END);
        LifeAPI::getInstance().setTempUsedLife(1);
    }
}

void LifeAPIUtil::onContinueWindowClose(bool isContinue) {
    LifeAPI::getInstance().setTempUsedLife(0);
    if (isContinue) {
        // Saved as an abnormal end, like a running play, since the play goes on.
        StateSaveTask::save(GameStateData::ABNORMAL_END);
    }
}
