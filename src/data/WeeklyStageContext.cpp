/*
 * Turns the server's answers about the weekly stage into the state the game holds. fromObject
 * reads the main answer, and the two national setters later add rankings and ranges from answers
 * of their own. All of them go through readRankings and readRanges, which leave a list alone when
 * the answer has null for it. takeLastWeek and forgetLastWeek carry last week's results from one
 * context to the next, or end that.
 */
#include "data/WeeklyStageContext.h"

#include "data/Fields.h"
#include "platform/flow/Clock.h"

namespace {

// Only 1 stands for the money mode; any other number falls back to the ordinary weekly stage.
std::string modeOf(const Json& mode) {
    return std::string(mode.toInt() == 1 ? GameStageType::WEEKLY_STAGE_MONEY : GameStageType::WEEKLY_STAGE);
}

// The set is filled while it can still be changed and then becomes a pointer to const, so contexts
// can share it without copying. Rows that are there but empty still give a set, which keeps
// "nobody is ranked" apart from "nothing was said".
void readRankings(const Json& rows, WeeklyStageContext::Rankings& rankings) {
    if (rows.isNull()) return;
    auto read = std::make_shared<WeeklyRankingContextSet>();
    read->fromArray(rows);
    rankings = std::move(read);
}

void readRanges(const Json& rows, WeeklyStageContext::Ranges& ranges) {
    if (rows.isNull()) return;
    // Starts a new list in place of an older one, so ranges of two answers never add up. With no
    // rows it is an empty list, not a missing one.
    ranges.emplace();
    for (const Json& row : rows.elements()) ranges->push_back(WeeklyNationalRangeContext().fromObject(row));
}

}  // namespace

WeeklyStageContext& WeeklyStageContext::fromObject(const Json& answer) {
    stageID = fields::number(answer, {"this_week_stage_id"}, -1);
    lastStageID = fields::number(answer, {"last_week_stage_id"}, -1);
    thisWeekWeeklyMissionID = fields::number(answer, {"this_week_weekly_mission_id"}, -1);
    thisWeekStageEndTime = fields::time(answer, {"this_week_stage_end_time"});
    serverTime = fields::time(answer, {"current_time"});
    // Read together with the server's time, so that the difference of the two is how far the
    // clocks are apart. With serverTime 50000 and localTime 50400 the local clock is 400 ms ahead,
    // and thisWeekStageEndTime has to be compared with that in mind.
    localTime = Clock::instance().sinceEpoch();
    firstFreePlay = answer["first_free_play"].toBool();
    dailyFreePlay = answer["daily_free_play"].toBool();
    weeklyGamedata = fields::text(answer, {"weekly_gamedata"});
    noticeUrl = fields::text(answer, {"notice_url"});
    presentUrl = fields::text(answer, {"present_url"});
    maintenance = fields::text(answer, {"maintenance"});
    thisWeekStageMode = modeOf(answer["this_week_stage_mode"]);
    lastWeekStageMode = modeOf(answer["last_week_stage_mode"]);
    thisWeekGiftID = answer["this_week_stage_gift"]["item_id"].toInt();
    thisWeekGiftName = answer["this_week_stage_gift"]["item_name"].toText();
    // Rates are set kind by kind, so without this a kind that the new answer no longer names would
    // keep its old rate.
    thisWeekScoreRate.clear();
    for (const auto& [kind, rate] : answer["this_week_score_rate"].members()) thisWeekScoreRate[kind] = rate.toNumber();
    starLevelRate = answer["star_level_rate"].toNumber();

    weekNickName = fields::text(answer, {"nickname"});
    // Null has to become -1, since 0 would count as an icon.
    weekIconID = answer["icon_id"].isNull() ? -1 : answer["icon_id"].toInt();
    existsNationalRanking = answer["exists_national_ranking"].toBool();

    // The gift's fields stand in the answer itself, not in an object of their own, so the whole
    // answer is handed on.
    if (answer["gift_count"].toInt() > 0) gift = GiftContext().fromObject(answer);
    if (const Json& prize = answer["national_ranking_incentive"]; !prize.isNull()) {
        lastNationalRank = fields::number(prize, {"rank"});
        lastNationalRankingIncentive = DailyScratchPlayContext().fromObject(prize);
    }
    readRankings(answer["this_week_ranking"], thisWeekRankings);
    readRankings(answer["last_week_ranking"], lastWeekRankings);
    return *this;
}

// Call it on the newer context with the one it replaces. It is all or nothing: if the new answer
// brought even one of the three, nothing is taken over, so results of two different weeks can't
// mix. `before` is not changed, and both then share the ranking.
void WeeklyStageContext::takeLastWeek(const WeeklyStageContext& before) {
    if (lastWeekRankings || gift || lastNationalRankingIncentive) return;
    lastWeekRankings = before.lastWeekRankings;
    // The mode tells how the scores of that ranking are to be read, so it goes along only with a
    // ranking. Otherwise the mode of the own answer stays.
    if (lastWeekRankings) lastWeekStageMode = before.lastWeekStageMode;
    gift = before.gift;
    lastNationalRank = before.lastNationalRank;
    lastNationalRankingIncentive = before.lastNationalRankingIncentive;
}

// Empties just what takeLastWeek looks at and copies, so a later context that takes over from this
// one gets nothing. The national lists of last week stay.
void WeeklyStageContext::forgetLastWeek() {
    lastWeekRankings = nullptr;
    gift.reset();
    lastNationalRank = -1;
    lastNationalRankingIncentive.reset();
}

// Each of the three is replaced by itself, so an answer with only the ranges leaves both rankings
// standing.
void WeeklyStageContext::setThisWeekNationalRankAndRange(const Json& answer) {
    readRankings(answer["this_week_national_ranking_top"], thisWeekTopNationalRankings);
    readRankings(answer["this_week_national_ranking"], thisWeekNationalRankings);
    readRanges(answer["this_week_national_range"], thisWeekNationalRanges);
}

void WeeklyStageContext::setLastWeekNationalRankAndRange(const Json& answer) {
    readRankings(answer["last_week_national_ranking_top"], lastWeekTopNationalRankings);
    readRankings(answer["last_week_national_ranking"], lastWeekNationalRankings);
    readRanges(answer["last_week_national_range"], lastWeekNationalRanges);
}
