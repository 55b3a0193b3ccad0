/*
 * Keeps what the plays of a player have brought: the best of each level, the items used up, the
 * total score, and the answers already given. A result goes through answerOnce, which lets isNew
 * record the play and then either runs the callback or repeats the stored answer. The player's
 * value "results" counts the new plays, and tellsOfGift measures by it whether a gift is still
 * news.
 */
#include "server/PlayResults.h"

#include <algorithm>

#include "data/CoreConfig.h"
#include "data/Param.h"
#include "server/Day.h"
#include "server/ItemKinds.h"

namespace playResults {

// Takes off the hard mode's offset first, so 100005 is judged as 5. Negative stages, such as that
// of the week, are no levels.
bool isLevel(int stage) {
    const int level = stage >= Param::LEVELID_DIFF_EXTRA ? stage - Param::LEVELID_DIFF_EXTRA : stage;
    return level >= 0 && level <= CoreConfig::MAX_MAP_ID;
}

bool isNew(Request& request, int stage) {
    // The insert is ignored when the play is already there, so the number of added rows tells
    // whether it is new.
    const int added = request.database.run("INSERT OR IGNORE INTO plays (player, stage, start_time) VALUES (?, ?, ?)",
                                           {request.player.id(), stage, request.data["start_time"].toInt64()});
    if (added > 0) request.player.set("results", request.player.get("results", 0).toInt() + 1);
    return added > 0;
}

Answer answerOnce(Request& request, int stage, const std::function<Json(bool isNew)>& answer) {
    const std::int64_t start = request.data["start_time"].toInt64();
    if (!isNew(request, stage)) {
        const Json first =
            request.database.value("SELECT answer FROM answers WHERE player = ? AND stage = ? AND start_time = ?",
                                   {request.player.id(), stage, start});
        // The play is known but its answer has been forgotten, so the callback has to answer
        // without counting anything.
        return first.isNull() ? answer(false) : Json::parse(first.toText()).value_or(Json::object());
    }
    // Runs after isNew has raised "results", so a tellsOfGift inside the callback already compares
    // with the new count.
    const Json first = answer(true);
    request.database.run("REPLACE INTO answers (player, stage, start_time, answer, answered) VALUES (?, ?, ?, ?, ?)",
                         {request.player.id(), stage, start, first.write(), request.now});
    return first;
}

// In an older database the start of a play has to say how old its answer is.
void forgetOldAnswers(Request& request) {
    constexpr std::int64_t KEPT = 14 * DAY;
    // Only the answers go. The rows in plays stay, or a result sent again later would count as
    // new.
    request.database.run("DELETE FROM answers WHERE coalesce(answered, start_time) < ?", {request.now - KEPT});
}

// If the count is 7 when the gift is given, 7 is kept under the name, and a repeated question
// still finds 7 and 7. The next new result makes it 8, and the gift is no longer told.
bool tellsOfGift(Request& request, const std::string& name, bool isNew) {
    const Json results = request.player.get("results", 0);
    if (isNew) request.player.set(name, results);
    return request.player.get(name) == results;
}

void addToTotalScore(Request& request, std::int64_t score) {
    request.player.set("total_score", request.player.get("total_score", 0).toInt64() + score);
}

bool isInBackup(const Request& request) {
    // Without a backup the time is -1, which no end time from 0 on can fall under.
    return request.data["end_time"].toInt64() <= request.player.get("backup_time", -1).toInt64();
}

// A lost play brings the score 0, which can't raise anything: after 5000 points, a loss with 9000
// leaves 5000. It still gets a row, on which lastPlayed relies.
void keep(Request& request, int stage, bool isCleared, int score, int stars) {
    request.database.run(
        "INSERT INTO levels (player, stage, cleared, high_score, stars) VALUES (?1, ?2, ?3, ?4, ?5)"
        " ON CONFLICT DO UPDATE SET cleared = max(cleared, ?3), high_score = max(high_score, ?4),"
        " stars = max(stars, ?5)",
        {request.player.id(), stage, isCleared, isCleared ? std::max(score, 0) : 0, std::clamp(stars, 0, 3)});
}

void useItems(Request& request) {
    const Json::Array& used = request.data["use_items"].elements();
    const bool isFree = std::ranges::any_of(used, [](const Json& item) { return item["free_use"].toBool(); });
    // A single free item makes the whole list free.
    if (isFree || request.data["try_item"].toInt() > 0) return;
    for (const Json& item : used) {
        const int id = item["item_id"].toInt();
        // A negative count becomes 0, so that using items can't add any.
        if (!itemKinds::isForEver(id)) request.player.addItem(id, -std::max(item["use_count"].toInt(), 0));
    }
}

// Reads the counts as they are now, so it belongs after useItems.
Json remainingItems(const Request& request) {
    Json counts = Json::array();
    for (const Json& item : request.data["use_items"].elements()) {
        const int id = item["item_id"].toInt();
        counts.push(Json::object({{"item_id", id}, {"total_count", request.player.itemCount(id)}}));
    }
    return counts;
}

int eventStars(const Request& request) {
    return request.database
        .value("SELECT sum(stars) FROM levels WHERE player = ? AND stage >= ? AND stage < ?",
               {request.player.id(), FIRST_EVENT_STAGE, Param::LEVELID_DIFF_EXTRA})
        .toInt();
}

int lastCleared(const Request& request, int from, int to) {
    // Without a matching row max gives null, and 0 would be a real level, hence -1. Gaps don't
    // matter: with 3 and 7 cleared it is 7.
    const Json last = request.database.value(
        "SELECT max(stage) FROM levels WHERE player = ? AND cleared = 1 AND stage BETWEEN ? AND ?",
        {request.player.id(), from, to});
    return last.isNull() ? -1 : last.toInt();
}

int lastPlayed(const Request& request, int from, int to) {
    const Json last = request.database.value("SELECT max(stage) FROM levels WHERE player = ? AND stage BETWEEN ? AND ?",
                                             {request.player.id(), from, to});
    return last.isNull() ? -1 : last.toInt();
}

}  // namespace playResults
