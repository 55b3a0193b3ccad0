/*
 * Answers the two calls about the state of the server: the time alone, and everything that depends
 * on the date or is the same for all players. update() takes each date from the one time of the
 * request, so that the week's ticker, the events and the free hours in an answer fit together.
 */
#include "platform/data/Files.h"
#include "server/Campaign.h"
#include "server/FreeHours.h"
#include "server/PathGroup.h"
#include "server/StageEvent.h"
#include "server/Week.h"

namespace {

constexpr std::string_view VERSION = "2.7.0";                         // of the game that this server speaks with
// Read again for each update; if it can't be read, an empty text goes out instead.
constexpr std::string_view MANIFEST = "assets/manifest/master.json";  // goes out as a text, not as a file to fetch
constexpr std::string_view STAGES = "map_stages.json";

Answer serverTime(Request& request) {
    return Json::object({{"time", request.now}});
}

Answer update(Request& request) {
    const bool isMoneyFight = Week::at(request.now).isMoneyFight();
    Json events = Json::array();
    std::string titles;
    // Only events that are on are listed, and the same pass joins their titles for the ticker: two
    // of them become 「A」と「B」.
    for (const StageEvent& event : StageEvent::all()) {
        if (!event.isOn(request.now)) continue;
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
        {"event_status", campaign::status(request.now)},
        {"event_id", ""},
        {"weekly_mission_status", "I"},
        {"event_ticker", "週末は、トビンからのおくりもの！"},
        {"weekly_mission_ticker", isMoneyFight ? "今週はマネーファイト！" : "今週はタイムトライアル！最速をめざせ！"},
        {"scratch_ticker", "1日1回、かならず当たる！"},
        {"specialstage_ticker", titles + "開催中！"},
        {"free_item_start_time", freeHours::begin(request.now)},
        {"free_item_end_time", freeHours::end(request.now)},
        {"specialstage_list", events},
    });
}

}  // namespace

const PathGroup& appPaths() {
    static const PathGroup group{{
        {"/common/getservertime", serverTime},
        {"/app/update", update},
    }};
    return group;
}
