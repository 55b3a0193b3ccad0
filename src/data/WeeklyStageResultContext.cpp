#include "data/WeeklyStageResultContext.h"

namespace {

template <class Numbers>
Json objectOf(const Numbers& numbers) {
    Json object = Json::object();
    for (const auto& [key, number] : numbers) object.set(key, number);
    return object;
}

}  // namespace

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
