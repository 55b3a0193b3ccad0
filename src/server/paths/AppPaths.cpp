#include "platform/data/Files.h"
#include "server/PathGroup.h"
#include "server/StageEvent.h"
#include "server/Week.h"

namespace {

constexpr std::string_view VERSION = "2.7.0";  // of the game that this server speaks with
constexpr std::string_view MANIFEST =
    "assets/manifest/master.json";  // goes out as a text, so that it is no file to fetch
constexpr std::string_view STAGES = "map_stages.json";

Answer serverTime(Request& request) {
    return Json::object({{"time", request.now}});
}

Answer update(Request& request) {
    const bool isMoneyFight = Week::at(request.now).isMoneyFight();
    Json events = Json::array();
    std::string titles;
    for (const StageEvent& event : StageEvent::all()) {
        events.push(event.describe(request));
        titles += (titles.empty() ? "「" : "と「") + std::string(event.title) + "」";
    }
    return Json::object({
        {"force_update", VERSION},
        {"latest_update", VERSION},
        {"store_url", ""},
        {"gamedata", STAGES},
        {"master_manifest", Files(request.setup.served).read(MANIFEST).value_or("")},
        {"current_time", request.now},
        {"event_status", "N"},
        {"event_id", ""},
        {"weekly_mission_status", "I"},
        {"event_ticker", ""},
        {"weekly_mission_ticker", isMoneyFight ? "今週はマネーファイト！" : "今週はタイムトライアル！"},
        {"scratch_ticker", "1日1回、かならず当たる！"},
        {"specialstage_ticker", titles + "開催中！"},
        {"free_item_start_time", 0},
        {"free_item_end_time", 0},
        {"specialstage_list", events},
    });
}

Answer news(Request& request) {
    const std::string page = Week::at(request.now).isMoneyFight() ? "news_money.html" : "news_time.html";
    return Json::object({{"url", request.setup.address + "/static/html/" + page}, {"force_flag", false}});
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
