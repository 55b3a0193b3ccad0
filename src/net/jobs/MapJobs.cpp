/*
 * Builds the requests around playing a level, opening a checkpoint and the extra stages, and turns
 * their answers into results for the caller. Constructors fix the path and body, BaseAPIJob sends
 * them, and _fetchedHandler stores what is to be kept before it calls _complete. Two jobs can do
 * without the request: a paid checkpoint is decided on the spot, and a test run feeds dummy data
 * to the handler.
 */
#include "net/jobs/MapJobs.h"

#include "data/GiftContext.h"
#include "data/MapType.h"
#include "data/SelfStatus.h"
#include "data/UnlockProgressContext.h"
#include "data/tables/Item.h"
#include "data/tables/Level.h"
#include "net/APIDebug.h"
#include "net/APIURLEnum.h"
#include "platform/flow/Clock.h"

// The start time is read when the job is built, so a job that runs later still reports the moment
// of its construction.
LevelStartAPIJob::LevelStartAPIJob(int levelID)
    : BaseAPIJob(Send::SEND, APIURLEnum::LEVEL_START,
                 Json::object({{"stage", levelID}, {"start_time", Clock::instance().sinceEpoch()}})) {}

LevelContinueAPIJob::LevelContinueAPIJob(int levelID)
    : BaseAPIJob(Send::SEND, APIURLEnum::LEVEL_CONTINUE, Json::object({{"stage", levelID}})) {}

LevelGetHighScoreAPIJob::LevelGetHighScoreAPIJob(int levelID)
    : BaseAPIJob(Send::GET, APIURLEnum::LEVEL_GET_HIGHSCORE, Json::object({{"stage", std::to_string(levelID)}})),
      _levelID(levelID) {
    _needs({"high_score"});
    _local = Local::WHEN_UNREACHABLE_OR_REFUSED;
}

void LevelGetHighScoreAPIJob::_fetchedHandler(const Json& data) {
    // The score goes into the table first and the level is read back from there, so the caller
    // gets the level's record and not just the number.
    Level().update({{"level_id", _levelID}}, {{"high_score", data["high_score"].toInt()}});
    _complete(Level::getCtx(_levelID));
}

GameAPIEvent LevelGetHighScoreAPIJob::_localAnswer() {
    return GameAPIEvent(GameAPIEvent::COMPLETE, Level::getCtx(_levelID), {}, true);
}

LevelTryUnlockCheckPointAPIJob::LevelTryUnlockCheckPointAPIJob(const CheckPointContext& checkPoint, bool isPaid)
    : BaseAPIJob(Send::SEND, APIURLEnum::MESSAGE_FETCH_UNLOCK_PROGRESS,
                 Json::object({{"unlock_id", checkPoint.checkPointID}})),
      _checkPoint(checkPoint), _isPaid(isPaid) {}

void LevelTryUnlockCheckPointAPIJob::execute(bool fromOffLine) {
    _isPaid ? decide(0) : BaseAPIJob::execute(fromOffLine);
}

void LevelTryUnlockCheckPointAPIJob::_fetchedHandler(const Json& data) {
    decide(data["accept_count"].toInt());
}

void LevelTryUnlockCheckPointAPIJob::decide(int accepted) {
    auto progress = std::make_shared<UnlockProgressContext>();
    progress->acceptCount = accepted;
    const bool hasStars = SelfStatus::getInstance().fetch().totalStars >= _checkPoint.requireStar;
    // Payment outranks friends, and friends outrank stars. With requireFriend 3, three acceptances
    // give FRIEND even when the stars would do, while two leave it to the stars. With
    // requireFriend 0 and nobody accepting, accepted > 0 keeps this from counting as FRIEND.
    progress->openType = _isPaid                                                 ? OpenType::PAID
                         : accepted > 0 && accepted >= _checkPoint.requireFriend ? OpenType::FRIEND
                         : hasStars                                              ? OpenType::STAR
                                                                                 : "";
    progress->isMeet = !progress->openType.empty();
    _complete(progress);
}

OpenExtraStageAPIJob::OpenExtraStageAPIJob(int areaID)
    : BaseAPIJob(Send::SEND, APIURLEnum::LEVEL_OPEN_EXSTRA_STAGE, Json::object({{"area", areaID}})) {}

ClearExtraStageAPIJob::ClearExtraStageAPIJob(int areaID)
    : BaseAPIJob(Send::SEND, APIURLEnum::CLEAR_EXTRA_STAGE, Json::object({{"area", areaID}})) {
    _givesOnce();
}

void ClearExtraStageAPIJob::execute(bool fromOffLine) {
    APIDebug::isTestRun() ? _fetchedHandler(APIDebug::getClearExtraStageDummyData()) : BaseAPIJob::execute(fromOffLine);
}

void ClearExtraStageAPIJob::_fetchedHandler(const Json& data) {
    const auto gift = recordFrom<GiftContext>(data);
    // Id 0 stands for no item: nothing is counted, but the caller still gets the gift record.
    if (gift->item.id != 0) Item::addCount(gift->item.id, gift->giftCount);
    _complete(gift);
}
