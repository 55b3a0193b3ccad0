#include "data/CoreConfig.h"
#include "data/EventStatus.h"
#include "platform/data/Files.h"
#include "server/Campaign.h"
#include "server/NewPieces.h"
#include "server/PathGroup.h"
#include "server/PlayResults.h"
#include "server/ServedPage.h"
#include "server/Sessions.h"
#include "server/StageEvent.h"
#include "server/Week.h"

namespace {

constexpr std::string_view VERSION = "2.7.0";                         // of the game that this server speaks with
constexpr std::string_view MANIFEST = "assets/manifest/master.json";  // goes out as a text, not as a file to fetch
constexpr std::string_view STAGES = "map_stages.json";

std::string page(const Request& request, std::string_view name) {
    return request.setup.address + "/static/html/" + std::string(name);
}

std::string_view campaignStatus(const Request& request) {
    return campaign::number(request.now) > 0 ? CampaignEventStatus::OPEN : CampaignEventStatus::NONE;
}

Answer serverTime(Request& request) {
    return Json::object({{"time", request.now}});
}

Answer update(Request& request) {
    const bool isMoneyFight = Week::at(request.now).isMoneyFight();
    Json events = Json::array();
    std::string titles;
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
        {"event_status", campaignStatus(request)},
        {"event_id", ""},
        {"weekly_mission_status", "I"},
        {"event_ticker", "週末は、友だちといっしょに！"},
        {"weekly_mission_ticker", isMoneyFight ? "今週はマネーファイト！" : "今週はタイムトライアル！はやい者勝ち！"},
        {"scratch_ticker", "1日1回、かならず当たる！"},
        {"specialstage_ticker", titles + "開催中！"},
        {"free_item_start_time", 0},
        {"free_item_end_time", 0},
        {"specialstage_list", events},
    });
}

Answer news(Request& request) {
    const bool isMoneyFight = Week::at(request.now).isMoneyFight();
    return Json::object(
        {{"url", page(request, isMoneyFight ? "news_money.html" : "news_time.html")}, {"force_flag", false}});
}

// The pieces that this player meets for the first time within the next days.
std::string newPieces(PageRequest& request) {
    constexpr int LEVELS_AHEAD = 40;  // more than anybody wins before he sees the next news
    const std::string player = sessions::playerOf(request.database, request.query, request.now);
    if (player.empty()) return "";
    const Request own{request.setup, request.database, ServerPlayer(request.database, player), Json(), request.now};
    const int won = playResults::lastCleared(own, 0, CoreConfig::MAX_MAP_ID);
    std::string html;
    for (const NewPiece& piece : NEW_PIECES) {
        if (piece.level <= won || piece.level > won + LEVELS_AHEAD) continue;
        html += "<img src=\"/assets/pages/piece_" + std::string(piece.name) +
                ".png\" width=\"522\" height=\"76\" alt=\"\">\n";
    }
    return html.empty() ? ""
                        : "<h2><img src=\"/assets/pages/star.png\" width=\"48\" height=\"48\" "
                          "alt=\"\">もうすぐ登場じゃ！</h2>\n" +
                              html;
}

ServerAnswer newsPage(PageRequest& request) {
    return servedPage::answer(request, {{"new_pieces", newPieces(request)}});
}

Answer campaignPage(Request& request) {
    return Json::object({{"status", campaignStatus(request)}, {"event_url", page(request, campaign::PAGE)}});
}

}  // namespace

const PathGroup& appPaths() {
    static const PathGroup group{
        .paths = {{"/common/getservertime", serverTime},
                  {"/app/update", update},
                  {"/information/info", news},
                  {"/event/getstatus", campaignPage}},
        .pages = {{"/static/html/news_*.html", newsPage}},
    };
    return group;
}
