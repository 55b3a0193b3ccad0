/*
 * Runs the server side of the weekly stages: the week itself, the results, the player's name, the
 * national ranks and the level file. The display answer books the prizes and then puts the week
 * into HeldWeek, where the ranks and levels are also kept. A reported result updates the item
 * counts and the total score.
 */
#include "net/jobs/WeeklyJobs.h"

#include "data/HeldWeek.h"
#include "data/SelfStatus.h"
#include "data/WeeklyStageRegisterdContext.h"
#include "data/tables/EndedPlay.h"
#include "data/tables/Item.h"
#include "net/APIDebug.h"
#include "net/APIURLEnum.h"
#include "net/jobs/GrantedItem.h"
#include "puzzle/model/StageList.h"

namespace {

Json bodyOf(const WeeklyStageResultContext& result, int totalStars) {
    Json body = result.toObject();
    // In this mode the total score that HeldWeek works out goes in place of the score of the
    // single play, along with the player's stars. The other modes send the result as it is.
    if (result.weekStageMode == GameStageType::WEEKLY_STAGE_MONEY) {
        body.set("score", HeldWeek::getTotalScore(result));
        body.set("total_stars", totalStars);
    }
    return body;
}

void addPrizes(const WeeklyStageContext& week) {
    if (week.gift) Item::addCount(week.gift->item.id, week.gift->giftCount);
    // A rank of 0 means no prize, even if the answer carries a set of them.
    if (week.lastNationalRank > 0 && week.lastNationalRankingIncentive) {
        keepGrantedSet(*week.lastNationalRankingIncentive);
    }
}

}  // namespace

WeeklyDisplayAPIJob::WeeklyDisplayAPIJob(int totalStars)
    : BaseAPIJob(Send::GET, APIURLEnum::WEEKLY_DISPLAY, Json::object({{"total_stars", totalStars}})) {
    _needs();
    _concernsItems();
    _knownRefusals = {{"errors.setname.noname", GameError::WEEKLY_NO_NICKNAME}};
}

void WeeklyDisplayAPIJob::_fetchedHandler(const Json& data) {
    const auto week = recordFrom<WeeklyStageContext>(data);
    // Tells whoever gets the week whether the level file it names still has to be fetched.
    week->hasGamedataUpdate = !HeldWeek::hasLevelVoSet(week->weeklyGamedata);
    // Booked before the check for a conflict: the prizes then stay with the player, although the
    // week is neither held nor handed on.
    addPrizes(*week);
    if (_failsForConflict(data)) return;
    HeldWeek::setStageContext(week);
    _complete(week);
}

WeeklyRegistGameAPIJob::WeeklyRegistGameAPIJob(std::shared_ptr<const WeeklyStageResultContext> result, int totalStars)
    : BaseAPIJob(Send::SEND, APIURLEnum::WEEKLY_REGIST_GAME, bodyOf(*result, totalStars)), _result(std::move(result)) {
    _needs();
    _concernsItems();
}

void WeeklyRegistGameAPIJob::_fetchedHandler(const Json& data) {
    const auto registered = recordFrom<WeeklyStageRegisterdContext>(data);
    Item::takeCounts(registered->remainItems);
    // The score of this play counts only if its start time is accepted. That has to be asked
    // before the next line forgets the same start time.
    if (EndedPlay::accept(_result->startTime)) SelfStatus::getInstance().addTotalScoreToLocal(_result->score);
    EndedPlay::forget(_result->startTime);
    _complete(registered);
}

WeeklySetNameAPIJob::WeeklySetNameAPIJob(int iconID, const std::string& nickname)
    : BaseAPIJob(Send::SEND, APIURLEnum::WEEKLY_SET_NAME, Json::object({{"icon_id", iconID}, {"nickname", nickname}})) {
    _knownRefusals = {{"errors.setname.includengword", GameError::WEEKLY_NG_NICKNAME}};
}

void WeeklySetNameAPIJob::execute(bool fromOffLine) {
    // A test run completes at once and sends nothing, so no name is refused there.
    APIDebug::isTestRun() ? _complete() : BaseAPIJob::execute(fromOffLine);
}

WeeklyThisWeekNationalRankAPIJob::WeeklyThisWeekNationalRankAPIJob()
    : BaseAPIJob(Send::GET, APIURLEnum::WEEKLY_THIS_WEEK_NATIONAL_RANK) {}

void WeeklyThisWeekNationalRankAPIJob::_fetchedHandler(const Json& data) {
    HeldWeek::setThisWeekNationalRankAndRange(data);
    _complete();
}

WeeklyLastWeekNationalRankAPIJob::WeeklyLastWeekNationalRankAPIJob()
    : BaseAPIJob(Send::GET, APIURLEnum::WEEKLY_LAST_WEEK_NATIONAL_RANK) {}

void WeeklyLastWeekNationalRankAPIJob::_fetchedHandler(const Json& data) {
    HeldWeek::setLastWeekNationalRankAndRange(data);
    _complete();
}

bool FetchWeeklyStageJsonAPIJob::_keep(const Json& file, const std::string&) {
    HeldWeek::Levels levels;
    for (const Json& stage : file["allStageData"].elements()) levels.push_back(StageList::read(stage));
    // Held under the file's name, by which hasLevelVoSet() is asked when the next week is
    // displayed. The levels keep the order of the file.
    HeldWeek::setLevelVoSet(_fileName, std::move(levels));
    return true;
}
