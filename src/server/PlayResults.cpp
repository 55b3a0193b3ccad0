#include "server/PlayResults.h"

#include <algorithm>

#include "data/CoreConfig.h"
#include "data/Param.h"

namespace playResults {

bool isLevel(int stage) {
    const int level = stage >= Param::LEVELID_DIFF_EXTRA ? stage - Param::LEVELID_DIFF_EXTRA : stage;
    return level >= 0 && level <= CoreConfig::MAX_MAP_ID;
}

bool isNew(Request& request, int stage) {
    const int added = request.database.run("INSERT OR IGNORE INTO plays VALUES (?, ?, ?)",
                                           {request.player.id(), stage, request.data["start_time"].toInt64()});
    if (added > 0) request.player.set("results", request.player.get("results", 0).toInt() + 1);
    return added > 0;
}

void keep(Request& request, int stage, bool isCleared, int score, int stars) {
    request.database.run(
        "INSERT INTO levels VALUES (?1, ?2, ?3, ?4, ?5) ON CONFLICT DO UPDATE SET"
        " cleared = max(cleared, ?3), high_score = max(high_score, ?4), stars = max(stars, ?5)",
        {request.player.id(), stage, isCleared, isCleared ? std::max(score, 0) : 0, std::clamp(stars, 0, 3)});
}

void useItems(Request& request) {
    const Json::Array& items = request.data["use_items"].elements();
    const bool isFree = std::ranges::any_of(items, [](const Json& item) { return item["free_use"].toBool(); });
    if (isFree || request.data["try_item"].toInt() > 0) return;
    for (const Json& item : items) {
        const int id = item["item_id"].toInt();
        const bool isForEver = id / 10000 == 2;
        if (!isForEver) request.player.addItem(id, -std::max(item["use_count"].toInt(), 0));
    }
}

int bestStars(const Request& request) {
    return request.database.value("SELECT sum(stars) FROM levels WHERE player = ?", {request.player.id()}).toInt();
}

int lastCleared(const Request& request, int from, int to) {
    const Json last = request.database.value(
        "SELECT max(stage) FROM levels WHERE player = ? AND cleared = 1 AND stage BETWEEN ? AND ?",
        {request.player.id(), from, to});
    return last.isNull() ? -1 : last.toInt();
}

}  // namespace playResults
