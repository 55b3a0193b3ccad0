#include "platform/data/Files.h"
#include "server/PathGroup.h"

namespace {

constexpr std::string_view VERSION = "2.7.0";  // of the game that this server speaks with
constexpr std::string_view MANIFEST =
    "assets/manifest/master.json";  // goes out as a text, so that it is no file to fetch
constexpr std::string_view STAGES = "map_stages.json";

Answer serverTime(Request& request) {
    return Json::object({{"time", request.now}});
}

Answer update(Request& request) {
    return Json::object({
        {"force_update", VERSION},
        {"latest_update", VERSION},
        {"store_url", ""},
        {"gamedata", STAGES},
        {"master_manifest", Files(request.setup.served).read(MANIFEST).value_or("")},
        {"current_time", request.now},
        {"event_status", "N"},
        {"event_id", ""},
        {"weekly_mission_status", "N"},
        {"event_ticker", ""},
        {"weekly_mission_ticker", ""},
        {"scratch_ticker", ""},
        {"specialstage_ticker", ""},
        {"free_item_start_time", 0},
        {"free_item_end_time", 0},
        {"specialstage_list", Json::array()},
    });
}

// Without a page the game would open an empty window once a day.
Answer news(Request&) {
    return Answer::refusal("errors.none");
}

Answer campaign(Request&) {
    return Json::object({{"status", "N"}, {"event_url", ""}});
}

}  // namespace

const PathGroup& appPaths() {
    static const PathGroup group{{
        {"/common/getservertime", serverTime},
        {"/app/update", update},
        {"/information/info", news},
        {"/event/getstatus", campaign},
    }};
    return group;
}
