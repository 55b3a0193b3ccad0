/*
 * Reads and writes the result of one play of the weekly stage. Both directions use the same keys,
 * so a result that was written as JSON can be read again later. Whoever adds a field has to add it
 * to both.
 */
#include "data/WeeklyStageResultContext.h"

#include "data/Fields.h"
#include "platform/flow/Clock.h"

namespace {

// Begins with an explicit object, so that an empty map is written as an object without members and
// not as null.
template <class Numbers>
Json objectOf(const Numbers& numbers) {
    Json object = Json::object();
    for (const auto& [key, number] : numbers) object.set(key, number);
    return object;
}

}  // namespace

// Expects a fresh object: items are added to the list, and coins and rates are set kind by kind
// without clearing what was there.
WeeklyStageResultContext& WeeklyStageResultContext::fromObject(const Json& object) {
    weekStageMode = fields::text(object, {"weekly_stage_mode"});
    weeklyMissionID = fields::number(object, {"weekly_mission_id"}, -1);
    // Without a start time the play counts as started now, while a stored result keeps the time it
    // was written with.
    startTime = fields::time(object, {"start_time"}, Clock::instance().sinceEpoch());
    // Here a missing time is not replaced by the clock; -1 stays as the mark that no end is known.
    endTime = fields::time(object, {"end_time"}, -1);
    time = fields::number(object, {"time"});
    score = fields::number(object, {"score"});
    status = fields::text(object, {"status"});
    for (const Json& item : object["use_items"].elements()) useItems.push_back(ItemContext().fromObject(item));
    for (const auto& [kind, count] : object["use_coins"].members()) useCoins[kind] = count.toInt();
    for (const auto& [kind, rate] : object["this_week_score_rate"].members()) thisWeekScoreRate[kind] = rate.toNumber();
    starLevelRate = object["star_level_rate"].toNumber();
    return *this;
}

// useItems are the only part written by a method of their own, toUseObject, so a change to the
// form in which used items are sent belongs there.
Json WeeklyStageResultContext::toObject() const {
    Json items = Json::array();
    for (const ItemContext& item : useItems) items.push(item.toUseObject());
    return Json::object({{"weekly_stage_mode", weekStageMode},
                         {"weekly_mission_id", weeklyMissionID},
                         {"start_time", startTime},
                         {"end_time", endTime},
                         {"time", time},
                         {"score", score},
                         {"status", status},
                         {"use_items", items},
                         {"use_coins", objectOf(useCoins)},
                         {"this_week_score_rate", objectOf(thisWeekScoreRate)},
                         {"star_level_rate", starLevelRate}});
}
