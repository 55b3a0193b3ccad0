/*
 * Fetches what the server holds about the player, and handles the review text and its present. The
 * member answer is spread over the user row, PlayerProgress, memberFlags and ScratchCard before
 * the job completes; SelfStatus supplies the memid that selects the row and is read again
 * afterwards. For a local answer, the member and status jobs both give the player as SelfStatus
 * has it.
 */
#include "net/jobs/MemberJobs.h"

#include "data/DailyStamp.h"
#include "data/MemberFlags.h"
#include "data/PlayerProgress.h"
#include "data/ReviewContext.h"
#include "data/ScratchCard.h"
#include "data/SelfStatus.h"
#include "data/UserContext.h"
#include "data/tables/User.h"
#include "net/APIURLEnum.h"
#include "net/ISNSConnectionObserver.h"
#include "net/jobs/GrantedItem.h"

namespace {

GameAPIEvent storedPlayer() {
    return GameAPIEvent(GameAPIEvent::COMPLETE, std::make_shared<UserContext>(SelfStatus::getInstance().fetch()), {},
                        true);
}

}  // namespace

UserGetMemberAPIJob::UserGetMemberAPIJob(bool isForced)
    : BaseAPIJob(Send::GET, APIURLEnum::USER_GET_MEMBER), _isForced(isForced) {
    _needs();
    _local = Local::WHEN_UNREACHABLE_OR_REFUSED;
}

void UserGetMemberAPIJob::_fetchedHandler(const Json& data) {
    SelfStatus& self = SelfStatus::getInstance();
    const auto player = recordFrom<UserContext>(data);
    // The record takes its memid from the local status, the same one that selects the row below.
    player->memid = self.memid();
    player->isSynced = true;

    Json::Members row{{"specialstage_stars", player->specialStageStars},
                      {"rank", data["rank"]},
                      {"regist_time", player->registTime},
                      {"fbid", player->fbID},
                      {"twid", player->twID},
                      {"icon_url", player->iconURL}};
    // Only a forced fetch writes the total score here and the cleared levels below; a routine one
    // leaves both to the local state.
    if (_isForced) row.emplace_back("total_score", player->totalScore);
    User().update({{"memid", self.memid()}}, row);

    PlayerProgress progress;
    if (_isForced) progress.updateCleared(data["cleard_stage"].toInt(), data["cleared_extra_stage"], false);
    progress.setUnReadCount(data["unread_count"].toInt());
    progress.updateTryItem(data["try_item"].toInt());
    memberFlags::updateNeverLinkToFacebook(data["never_link_to_facebook"].toBool());
    memberFlags::updateNeverGetReviewPresent(data["never_get_review_present"].toBool());
    // The row and the progress have to be written by now, because the status is read again here
    // and the star level is updated after that.
    self.fetch();
    self.updateStarLevel();

    // A missing field counts as played: the flag becomes false only when the server sends the
    // field as false.
    ScratchCard::isPlayedToday = !data.contains("scratch_already_play") || data["scratch_already_play"].toBool();
    ISNSConnectionObserver::instance().checkConflict();
    _complete(player);
}

GameAPIEvent UserGetMemberAPIJob::_localAnswer() {
    return storedPlayer();
}

UserGetStatusAPIJob::UserGetStatusAPIJob() : BaseAPIJob(Send::GET, APIURLEnum::USER_GET_STATUS) {
    _needs({"total_play_count", "weekly_mission_victory_count"}, GameError::DATA_NOT_FOUND);
    _local = Local::WHEN_REFUSED;
}

void UserGetStatusAPIJob::_fetchedHandler(const Json& data) {
    _complete(recordFrom<UserContext>(data));
}

GameAPIEvent UserGetStatusAPIJob::_localAnswer() {
    return storedPlayer();
}

UserReviewAPIJob::UserReviewAPIJob() : BaseAPIJob(Send::GET, APIURLEnum::REVIEW) {
    _givesOnce();
}

void UserReviewAPIJob::_fetchedHandler(const Json& data) {
    memberFlags::updateNeverGetReviewPresent(false);
    _complete(keepGrantedItem(data, "gift_count"));
}

GetReviewTextAPIJob::GetReviewTextAPIJob(bool isForced)
    : BaseAPIJob(Send::GET, APIURLEnum::REVIEW_GET_TEXT), _isForced(isForced) {}

void GetReviewTextAPIJob::execute(bool fromOffLine) {
    const Json row = User().findone({{"memid", SelfStatus::getInstance().memid()}});
    // Only a forced job looks at the stamp, and only when the player has a row; it then fails
    // without sending anything. In the other cases the request goes out.
    if (_isForced && !row.isNull() && isStampOfToday(row["latest_review_read"].toInt64(), 5)) {
        _fail(GameError::DATA_NOT_FOUND);
    } else {
        BaseAPIJob::execute(fromOffLine);
    }
}

void GetReviewTextAPIJob::_fetchedHandler(const Json& data) {
    _complete(recordFrom<ReviewContext>(data));
}
