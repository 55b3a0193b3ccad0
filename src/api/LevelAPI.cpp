/*
 * Answers questions about levels and check points from the local tables at once, and starts a job
 * or task for what involves the server. Lookups that find nothing mostly report `DATA_NOT_FOUND`
 * as well as giving an empty value. Opening a level writes to the level table first and then, if
 * the player gets further by it, to the status table and `PlayerProgress`.
 */
#include "api/LevelAPI.h"

#include <algorithm>

#include "data/PlayerProgress.h"
#include "data/SelfStatus.h"
#include "data/tables/CheckPoint.h"
#include "data/tables/Level.h"
#include "data/tables/Status.h"
#include "net/OpenCheckPointTask.h"
#include "net/RegisterScoreTask.h"
#include "net/jobs/BackupJobs.h"
#include "net/jobs/MapJobs.h"
#include "net/jobs/RecoveryJob.h"

LevelAPI& LevelAPI::getInstance() {
    static LevelAPI api;
    return api;
}

std::shared_ptr<LevelContext> LevelAPI::getLevel(int levelID) {
    auto level = Level::getCtx(levelID);
    if (!level) _reportError(GameError::DATA_NOT_FOUND);
    return level;
}

std::vector<std::shared_ptr<LevelContext>> LevelAPI::getLevelList(int start, int count) {
    auto levels = Level::fetch(start, count);
    if (levels.empty()) _reportError(GameError::DATA_NOT_FOUND);
    return levels;
}

std::vector<std::shared_ptr<LevelContext>> LevelAPI::getLevelListByAreaId(int areaID) {
    // `getLevelList` reports an empty outcome itself, so only an invalid area is reported here.
    if (getIsValidAreaID(areaID)) return getLevelList(getFirstLevelIDOfArea(areaID), getAreaStageLength(areaID));
    _reportError(GameError::DATA_NOT_FOUND);
    return {};
}

int LevelAPI::getMapIDFromLevelID(int levelID) {
    const auto level = getLevel(levelID);
    // With -1 the error has already been reported by `getLevel`.
    return level ? level->mapID : -1;
}

// Unlike `getLevel`, this reports no error here, so the caller has to check for null.
std::shared_ptr<CheckPointContext> LevelAPI::getCheckPoint(int checkPointID) const {
    return CheckPoint::getCtx(checkPointID);
}

std::optional<LevelAPI::StarStatus> LevelAPI::getCheckPointStarStatus(int checkPointID) {
    const auto checkPoint = CheckPoint::getCtx(checkPointID);
    if (!checkPoint) {
        _reportError(GameError::DATA_NOT_FOUND);
        return std::nullopt;
    }
    const int stars = SelfStatus::getInstance().fetch().totalStars;
    // With 30 stars required, a player with 24 gets a margin of 6, and one with 35 gets 0 instead
    // of -5.
    return StarStatus{stars, std::max(checkPoint->requireStar - stars, 0)};
}

int LevelAPI::openLevel(int levelID, bool isExtraStageMode) {
    Level().update({{"level_id", levelID}}, {{isExtraStageMode ? "extra_opened" : "opened", 1}});
    const int mapID = getMapIDFromLevelID(levelID);
    // The level is open by now, whatever follows. If the head is at map 12 and the level on map
    // 10, 12 is given back, and neither head, mode nor last played level changes. A level that
    // isn't found has map -1, so a head of 0 or more stays put too.
    PlayerProgress progress;
    // Also when the mode is not the map's own.
    if (const int head = progress.getHeadMapID(); head > mapID) return head;
    Status().update({{"memid", SelfStatus::getInstance().memid()}},
                    {{isExtraStageMode ? "extra_head_map_id" : "head_map_id", mapID}});
    // The mode is stored along with the level, and each mode has its own last played level, so
    // opening one in the extra stages leaves the normal one as it was.
    progress.setLastPlayStageMode(isExtraStageMode);
    isExtraStageMode ? progress.setExtraLastPlayLevel(levelID) : progress.setNormalLastPlayLevel(levelID);
    return mapID;
}

void LevelAPI::gameStart(int levelID, bool isNormalStage) {
    // Other stages leave no trace in the progress, so the last played level stays the one from the
    // map.
    if (isNormalStage) {
        PlayerProgress progress;
        progress.setLastPlayStageMode(Param::extraStageMode);
        progress.setLastPlayLevel(levelID);
    }
    _start(make<LevelStartAPIJob>(levelID));
}

void LevelAPI::gameContinue(int levelID) {
    _start(make<LevelContinueAPIJob>(levelID));
}

void LevelAPI::getHighScore(int levelID) {
    _start(make<LevelGetHighScoreAPIJob>(levelID));
}

void LevelAPI::registerResult(std::shared_ptr<LevelResultContext> result, std::function<void()> accepted) {
    _start(make<RegisterScoreTask>(std::move(result), std::move(accepted)));
}

void LevelAPI::checkUnlockStatus(const CheckPointContext& checkPoint, bool isPaid) {
    _start(make<LevelTryUnlockCheckPointAPIJob>(checkPoint, isPaid));
}

void LevelAPI::openCheckPoint(int checkPointID, std::string_view openType) {
    _start(make<OpenCheckPointTask>(checkPointID, openType));
}

void LevelAPI::forceUpdateFromServer() {
    _start(make<LevelFetchLevelInfoAPIJob>());
}

void LevelAPI::checkAllLevelLocalAndServer() {
    _start(make<CheckAllLevelLocalAndServerAPIJob>());
}

// `body` is what the event of `checkAllLevelLocalAndServer` brought, so that check has to come
// first.
void LevelAPI::backupToServer(const GameAPIEvent::Collection& levels, Json body) {
    _start(make<LevelBackupAPIJob>(levels, std::move(body)));
}
