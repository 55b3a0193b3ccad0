/*
 * Keeps the saved play and the count of lives in step when a play is lost: a life is first marked
 * as used for the time being, then either given back or really taken.
 */
#include "session/LifeAPIUtil.h"

#include "api/LifeAPI.h"
#include "data/tables/ARModel.h"
#include "data/tables/EndedPlay.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "puzzle/rules/cycle/StateSaveTask.h"
#include "session/PlayReport.h"

void LifeAPIUtil::onTurnEnd() {
    if (PuzzlePlayInfo::isNotTrail) {
        StateSaveTask::save(GameStateData::NORMAL_END);
    } else if (!PuzzleStageTypeInfo::isWeekly()) {
        StateSaveTask::end([] { LifeAPI::getInstance().setTempUsedLife(1); });
    }
}

void LifeAPIUtil::onGiveUp() {
    StateSaveTask::end([] {
        if (PuzzleStageTypeInfo::isWeekly()) return EndedPlay::keep(*playReport::weeklyStage());
        // The mark is cleared before the life is taken, or the same loss would stand in both
        // places.
        onContinueWindowClose(false);
        LifeAPI::getInstance().decrementLife();
    });
}

void LifeAPIUtil::onContinueWindowClose(bool isContinue) {
    ARModel::Transaction transaction;
    LifeAPI::getInstance().setTempUsedLife(0);
    if (isContinue) StateSaveTask::save(GameStateData::ABNORMAL_END);
    transaction.release();
}
