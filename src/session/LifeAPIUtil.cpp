#include "session/LifeAPIUtil.h"

#include "api/LifeAPI.h"
#include "data/tables/ARModel.h"
#include "data/tables/EndedPlay.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "puzzle/rules/cycle/StateSaveTask.h"
#include "session/PlayReport.h"

// The play ends together with what it costs, or a sudden end between them would take two lives.
void LifeAPIUtil::onTurnEnd() {
    if (PuzzlePlayInfo::isNotTrail) {
        StateSaveTask::save(GameStateData::NORMAL_END);
    } else if (!PuzzleStageTypeInfo::isWeekly()) {
        ARModel::Transaction transaction;
        StateSaveTask::save(GameStateData::NORMAL_END);
        LifeAPI::getInstance().setTempUsedLife(1);
        transaction.release();
    }
}

void LifeAPIUtil::onGiveUp() {
    ARModel::Transaction transaction;
    StateSaveTask::save(GameStateData::NORMAL_END);
    if (PuzzleStageTypeInfo::isWeekly()) {
        EndedPlay::keep(*playReport::weeklyStage());
    } else {
        onContinueWindowClose(false);
        LifeAPI::getInstance().decrementLife();
    }
    transaction.release();
}

void LifeAPIUtil::onContinueWindowClose(bool isContinue) {
    LifeAPI::getInstance().setTempUsedLife(0);
    if (isContinue) StateSaveTask::save(GameStateData::ABNORMAL_END);
}
