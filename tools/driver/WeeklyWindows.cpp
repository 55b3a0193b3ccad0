/*
 * Opens windows of the weekly stage on demand, filled with made-up results. openWeeklyWindow picks
 * the window by name; the helpers above it build the contexts that some of these windows show. The
 * overtake and prize windows share one ranking of three rows, and the prize reaches its window
 * through WeeklyStageAPI rather than as an argument.
 */
#include "WeeklyWindows.h"

#include "api/WeeklyStageAPI.h"
#include "data/ItemID.h"
#include "data/SelfStatus.h"
#include "data/TextureName.h"
#include "data/WeeklyStageRegisterdContext.h"
#include "media/TextureManager.h"
#include "platform/data/Escape.h"
#include "player/WeeklyResult.h"
#include "weekly/WeeklyApiUtil.h"

namespace {

// Three rows whose values follow from the rank: scores 98765, 49382 and 32921 by integer division,
// times 2445, 2545 and 2645.
std::shared_ptr<WeeklyRankingContextSet> makeRanking() {
    auto ranking = std::make_shared<WeeklyRankingContextSet>();
    for (int rank = 1; rank <= 3; ++rank) {
        auto row = std::make_shared<WeeklyRankingContext>();
        row->rank = rank;
        row->score = 98765 / rank;
        row->fastestTime = 2345 + 100 * rank;
        row->starLevel = 4 + rank;
        // The second row carries the player's own id. The others are "friend:1" and "friend:3",
        // and openOvertake names the latter, so the two places must agree.
        row->memid = rank == 2 ? unescapeText(SelfStatus::getInstance().memid()) : "friend:" + std::to_string(rank);
        row->iconID = rank;
        row->nickname = rank == 2 ? "" : "なまえのとてもながいともだち";
        ranking->collection.push_back(std::move(row));
    }
    return ranking;
}

void openClear(WindowManager& windows, const std::string& text) {
    auto result = std::make_shared<WeeklyStageResultContext>();
    auto registered = std::make_shared<WeeklyStageRegisterdContext>();
    // Any text without "money" gives the ordinary stage, so the word "time" itself isn't looked
    // for.
    result->weekStageMode =
        text.find("money") != text.npos ? GameStageType::WEEKLY_STAGE_MONEY : GameStageType::WEEKLY_STAGE;
    result->time = 2575;
    result->score = 23456;
    result->useCoins = {{"money1", 12}, {"money2", 3}, {"great", 1}};
    result->thisWeekScoreRate = {{"money1", 0.01}, {"money2", 0.03}, {"great", 0.1}};
    result->starLevelRate = 0.2;
    registered->isBestScore = text.find("best") != text.npos;
    windows.showWeeklyGameClearWindow(result, registered, 1.3);
}

void openOvertake(WindowManager& windows) {
    auto registered = std::make_shared<WeeklyStageRegisterdContext>();
    registered->thisWeekRankings = makeRanking();
    registered->overtakeFriendId = "friend:3";
    windows.showWeeklyFriendOvertakeWindow(registered, GameStageType::WEEKLY_STAGE);
}

void openPrize(WindowManager& windows, std::size_t items) {
    auto week = std::make_shared<WeeklyStageContext>();
    week->lastWeekRankings = makeRanking();
    week->gift.emplace();
    week->gift->fromObject(Json::object({{"item_id", ItemID::MONEY_COIN}, {"gift_count", 12}}));
    DailyScratchPlayContext& incentive = week->lastNationalRankingIncentive.emplace();
    for (const int id : {10001, 10002, 10003, 10006, 10007}) {
        // Stops at the wanted number: 0 leaves the list empty, and more than five gives just these
        // five.
        if (incentive.items.size() == items) break;
        DailyScratchPlayItemContext item;
        item.itemId = id;
        item.itemName = "スペシャルカラーコイン";
        item.giftCount = 3;
        incentive.items.push_back(item);
    }
    week->lastNationalRank = 1234;
    // The window call below passes only a flag, so the context has to be in place before it.
    WeeklyStageAPI::setStageContext(std::move(week));
    windows.showWeeklyLastRankingResultWindow(items > 0);
}

}  // namespace

bool openWeeklyWindow(WindowManager& windows, const std::string& name, const std::string& text) {
    if (name == "weekly") return WeeklyApiUtil::openWeeklyStage(windows) != nullptr;
    if (!name.starts_with("weekly_")) return false;
    // Loaded before the name is compared further, so an unknown name that begins with "weekly_"
    // loads the atlas too and then returns false.
    TextureManager::instance().loadTextureAtlas(TextureName::WINDOW_WEEKLY);
    if (name == "weekly_open") {
        windows.showWeeklyOpenWindow();
    } else if (name == "weekly_off") {
        windows.showWeeklyOffWindow();
    } else if (name == "weekly_failed") {
        windows.showWeeklyGameFailedrWindow();
    } else if (name == "weekly_result") {
        // Text that doesn't begin with a number counts as 0 here.
        WeeklyApiUtil::sendWeeklyStageResult(weeklyResult(std::atoi(text.c_str())), windows);
    } else if (name == "weekly_clear") {
        openClear(windows, text);
    } else if (name == "weekly_overtake") {
        openOvertake(windows);
    } else if (name == "weekly_last") {
        windows.showWeeklyLastRankingWindow();
    } else if (name == "weekly_prize") {
        openPrize(windows, static_cast<std::size_t>(std::atoi(text.c_str())));
    } else {
        return false;
    }
    return true;
}
