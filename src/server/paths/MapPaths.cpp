/*
 * Keeps the server's record of a player's way over the map in step with what his machine tells. A
 * listing of his levels hands out a token, which a backup must bring along and uses up, so each
 * backup needs a listing before it. Numbers that pass through raise can only grow, and a row in
 * area_gifts sees to it that an area's coins are given once.
 */
#include <algorithm>

#include "data/CoreConfig.h"
#include "data/ItemID.h"
#include "data/Param.h"
#include "server/Letters.h"
#include "server/PathGroup.h"
#include "server/PlayResults.h"
#include "server/Sessions.h"

namespace {

constexpr int COINS_FOR_AN_AREA = 3;
// This is below 2^53, about 9.007 * 10^15, up to which a double holds each whole number exactly.
constexpr std::int64_t MOST = 1'000'000'000'000'000;  // whole in every JSON

bool isArea(const Json& area) {
    return area.toInt() >= 0 && area.toInt() < CoreConfig::AREA_NUM;
}

Answer eachStage(Request& request) {
    const std::string token = sessions::newSecret();
    // Replaces any earlier token, so only the latest listing permits a backup.
    request.player.set("backup_token", token);
    return Json::object({
        {"each_stage", request.database.rows("SELECT stage AS stage_id, cleared, high_score, stars FROM levels"
                                             " WHERE player = ? AND (stage <= ? OR stage >= ?) ORDER BY stage",
                                             {request.player.id(), CoreConfig::MAX_MAP_ID, Param::LEVELID_DIFF_EXTRA})},
        {"latest_unlock_id", request.player.get("latest_unlock_id")},
        {"total_score", request.player.get("total_score", 0)},
        {"onetime_token", token},
    });
}

// With 40 stored, 37 changes nothing and 45 is written. A missing field counts as -1, so that even
// 0 is stored at first, and null from the client leaves the field alone.
void raise(ServerPlayer& player, std::string_view name, const Json& value) {
    const std::int64_t told = std::min(value.toInt64(), MOST);
    if (!value.isNull() && told > player.get(name, -1).toInt64()) player.set(name, told);
}

// What the player's own machine knows better. Each list of levels comes with a permission of its own.
Answer backup(Request& request) {
    const Json token = request.player.get("backup_token");
    // Without the test for null, a request with a null token would match a player who has none
    // stored.
    if (token.isNull() || token != request.data["onetime_token"]) return Answer::refusal("errors.backup.invalidtoken");
    // Used up before the levels are read, so the same list can't be sent twice with one token.
    request.player.set("backup_token", nullptr);
    // Asked before the loop, since the levels kept there would make a newcomer look like an old
    // player.
    const bool isStranger = playResults::lastCleared(request, 0, 0) < 0;  // nobody wins anything before the first level
    for (const Json& level : request.data["backup_stage"].elements()) {
        const int stage = level["stage_id"].toInt();
        // A level that doesn't exist is passed over, and the rest of the list still counts.
        if (!playResults::isLevel(stage)) continue;
        playResults::keep(request, stage, level["cleared"].toBool(), level["high_score"].toInt(),
                          level["stars"].toInt());
    }
    if (isStranger) Letter::skipAllButLastLand(request);
    raise(request.player, "latest_unlock_id", request.data["latest_unlock_id"]);
    // A told total marks the time of the backup even when it is too low to replace the stored one.
    if (!request.data["total_score"].isNull()) {
        raise(request.player, "total_score", request.data["total_score"]);
        request.player.set("backup_time", request.now);
    }
    return {};
}

// An id below the stored one changes nothing, and is answered like any other.
Answer openCheckpoint(Request& request) {
    raise(request.player, "latest_unlock_id", request.data["unlock_id"]);
    return {};
}

// Only the number is checked; opening an area leaves nothing in the database.
Answer openExtraArea(Request& request) {
    if (!isArea(request.data["area"])) return Answer::refusal("errors.none");
    return {};
}

Answer clearExtraArea(Request& request) {
    if (!isArea(request.data["area"])) return Answer::refusal("errors.none");
    const int area = request.data["area"].toInt();
    // The row is written first, and the coins depend on whether it is new, so a repeated request
    // can't earn them again.
    const bool isNew = request.database.run("INSERT OR IGNORE INTO area_gifts (player, area) VALUES (?, ?)",
                                            {request.player.id(), area}) > 0;
    if (isNew) request.player.addItem(ItemID::LIFE_COIN, COINS_FOR_AN_AREA);
    // Decides only about the answer. The coins are settled above, so a repeated request brings
    // none even where it is told of the gift.
    if (!playResults::tellsOfGift(request, "area_gift_" + std::to_string(area), isNew)) {
        return Answer::refusal("errors.clearextrastage.alreadyclear");
    }
    return Json::object({{"item_id", ItemID::LIFE_COIN}, {"gift_count", COINS_FOR_AN_AREA}});
}

}  // namespace

const PathGroup& mapPaths() {
    static const PathGroup group{
        {
            {"/map/eachstage", eachStage},
            {"/map/backup", backup},
            {"/map/openstage", openCheckpoint},
            {"/map/openextrastage", openExtraArea},
            {"/map/clearextrastage", clearExtraArea},
        },
        "CREATE TABLE IF NOT EXISTS area_gifts (player TEXT, area INTEGER, PRIMARY KEY (player, area)) WITHOUT ROWID;"};
    return group;
}
