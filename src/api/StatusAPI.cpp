/*
 * Answers for scores and stars from the current player's fetched record, and settles which skin
 * the next play uses. Actions that the server must know of are first written to the player's
 * progress, then started as a job, then reported to the tracker.
 */
#include "api/StatusAPI.h"

#include "api/SkinAPI.h"
#include "data/GameStageType.h"
#include "data/SelfStatus.h"
#include "data/SkinIDUtil.h"
#include "data/TrackerUtil.h"
#include "data/tables/Status.h"
#include "net/jobs/MapJobs.h"
#include "net/jobs/SkinJobs.h"

StatusAPI& StatusAPI::getInstance() {
    static StatusAPI api;
    return api;
}

std::int64_t StatusAPI::getTotalScore() const {
    return SelfStatus::getInstance().fetch().totalScore;
}

int StatusAPI::getTotalStars() const {
    return SelfStatus::getInstance().fetch().totalStars;
}

int StatusAPI::getSpecialStageStars() const {
    return SelfStatus::getInstance().fetch().specialStageStars;
}

int StatusAPI::getOnesideStageModeTotalStars(bool isExtraStageMode) const {
    const UserContext& user = SelfStatus::getInstance().fetch();
    return isExtraStageMode ? user.extraTotalStars : user.normalTotalStars;
}

std::string StatusAPI::getSkinID(std::string_view stageType, bool noChange) {
    SkinAPI& skins = SkinAPI::getInstance();
    // The reset must come before the question below. Any other stage type, the empty default
    // included, drops the priority skin and so falls through to the chosen one. With noChange it
    // stays, and is then returned even for an ordinary stage.
    if (stageType != GameStageType::SPECIAL_STAGE && !noChange) skins.resetPrioritySkinID();
    if (!skins.isNoPiroritySkinID()) return skins.getPrioritySkinID();
    const std::string chosen = Status::getCtx(SelfStatus::getInstance().memid()).skinID;
    return chosen.empty() ? std::string(SkinIDUtil::DEFAULT_SKIN_ID) : chosen;
}

void StatusAPI::setSkinID(std::string skinID, bool synced) {
    // Replaced before first use, so that the record, the job and the tracker all get the same ID.
    if (skinID.empty()) skinID = SkinIDUtil::DEFAULT_SKIN_ID;
    write("skin_id", skinID, synced);
    _start(make<SetSkinAPIJob>(skinID));
    TrackerUtil::sendSettingSkinID(skinID);
}

void StatusAPI::openExtraStage(int extraAreaID, bool synced) {
    setIsOpenedExtraArea(extraAreaID, true, synced);
    _start(make<OpenExtraStageAPIJob>(extraAreaID));
    TrackerUtil::sendExtraAreaOpenEvent(extraAreaID);
}

void StatusAPI::getClearExtraGift(int extraAreaID) {
    _start(make<ClearExtraStageAPIJob>(extraAreaID));
}
