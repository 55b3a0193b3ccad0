#include "server/PathGroup.h"

namespace {

constexpr int NO_STAGE = -1;

Answer display(Request& request) {
    return Json::object({
        {"this_week_stage_id", NO_STAGE},
        {"last_week_stage_id", NO_STAGE},
        {"this_week_weekly_mission_id", 0},
        {"this_week_stage_end_time", request.now},
        {"current_time", request.now},
        {"first_free_play", false},
        {"daily_free_play", false},
        {"weekly_gamedata", ""},
        {"notice_url", ""},
        {"present_url", ""},
        {"maintenance", ""},
        {"this_week_stage_mode", 0},
        {"last_week_stage_mode", 0},
        {"this_week_stage_gift", Json::object({{"item_id", 0}, {"item_name", ""}})},
        {"this_week_score_rate", Json::object({{"money1", 1}, {"money2", 1}, {"great", 1}})},
        {"star_level_rate", 0},
        {"nickname", request.player.get("weekly_name", "")},
        {"icon_id", request.player.get("weekly_icon", -1)},
        {"exists_national_ranking", false},
    });
}

Answer registerResult(Request&) {
    return Json::object({{"best_score", false},
                         {"overtake_memid", Json::array()},
                         {"this_week_ranking", Json::array()},
                         {"remain_items", Json::array()}});
}

Answer setName(Request& request) {
    request.player.set("weekly_name", request.data["nickname"].toText());
    request.player.set("weekly_icon", request.data["icon_id"].toInt());
    return {};
}

Answer thisWeek(Request&) {
    return Json::object({{"this_week_national_ranking_top", Json::array()},
                         {"this_week_national_ranking", Json::array()},
                         {"this_week_national_range", Json::array()}});
}

Answer lastWeek(Request&) {
    return Json::object({{"last_week_national_ranking_top", Json::array()},
                         {"last_week_national_ranking", Json::array()},
                         {"last_week_national_range", Json::array()}});
}

}  // namespace

const PathGroup& weeklyPaths() {
    static const PathGroup group{{
        {"/weekly/display", display},
        {"/weekly/registgame", registerResult},
        {"/weekly/setname", setName},
        {"/weekly/thisweeknationalrank", thisWeek},
        {"/weekly/lastweeknationalrank", lastWeek},
    }};
    return group;
}
