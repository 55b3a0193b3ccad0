/*
 * Clears stored extra results in two passes, first the level rows in one transaction, then the
 * status of the areas. If a level row has changed, the command completes only when startSyncro has
 * reported, otherwise at once.
 */
#include "api/CheckWrongExtraStageDataCommand.h"

#include "api/ApiUtil.h"
#include "api/StatusAPI.h"
#include "data/CoreConfig.h"
#include "data/MapPoints.h"
#include "data/SelfStatus.h"
#include "data/tables/Level.h"

void CheckWrongExtraStageDataCommand::_implExecute() {
    bool isChanged = false;
    try {
        isChanged = checkWrongData();
    } catch (const std::exception&) {
        // The game starts with what there is.
    }
    if (!isChanged) {
        executeComplete();
        return;
    }
    // Holding self keeps the command alive until the answer. The result is ignored, so a failed
    // synchronisation doesn't stop what follows.
    ApiUtil::startSyncro([self = shared_from_this()](bool) { self->executeComplete(); });
}

bool CheckWrongExtraStageDataCommand::checkWrongData() {
    bool isChanged = false;
    {
        ARModel::Transaction transaction;
        for (const auto& level : Level::fetch(MapPoints::getFirstLevelIDOfArea(MIN_WRONG_EXTRA_AREA_ID))) {
            // A row is skipped only when all four values are unset; a high score of 10 alone is
            // enough to clear it. The area statuses below are reset without raising isChanged.
            if (!level->isExtraCleared && !level->isExtraOpened && level->extraHighScore <= 0 &&
                level->extraMaxStar <= 0) {
                continue;
            }
            Level().update({{"level_id", level->levelID}},
                           {{"extra_cleared", 0}, {"extra_high_score", 0}, {"extra_max_star", 0}, {"extra_opened", 0}});
            isChanged = true;
        }
        transaction.release();
    }
    StatusAPI& status = StatusAPI::getInstance();
    for (int area = MIN_WRONG_EXTRA_AREA_ID; area < CoreConfig::AREA_NUM; ++area) {
        status.setIsOpenedExtraArea(area, false);
        status.setExtraHeadMapIDOfArea(-1, area);
        status.setExtraClearedLevelIDOfArea(-1, area);
    }
    SelfStatus::getInstance().update();
    return isChanged;
}
