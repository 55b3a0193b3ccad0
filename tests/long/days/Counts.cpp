/*
 * Counts what the player has, once from the game's tables and once from the server's, as objects
 * with the same keys that can be compared entry by entry. Lives are counted only on the game's
 * side.
 */
#include "Counts.h"

#include "Deed.h"
#include "api/LifeAPI.h"
#include "data/Param.h"
#include "data/SelfStatus.h"
#include "data/tables/CheckPoint.h"
#include "data/tables/Item.h"
#include "data/tables/Level.h"

Json counts::here() {
    Json all = Json::object();
    for (const Json& row : Item().find()) all.set(nameOf(row["item_id"].toInt()), row["total_count"]);
    for (const Json& row : Level().find()) {
        // One row of the game holds both variants of a stage, while the server keeps them as two
        // stages. The harder one gets the number with LEVELID_DIFF_EXTRA added, so that the keys
        // match.
        const std::string normal = row["level_id"].toText(),
                          harder = std::to_string(row["level_id"].toInt() + Param::LEVELID_DIFF_EXTRA);
        all.set("score " + normal, row["high_score"]);
        all.set("stars " + normal, row["max_star"]);
        all.set("score " + harder, row["extra_high_score"]);
        all.set("stars " + harder, row["extra_max_star"]);
    }
    // Each open gate overwrites the one before, so the last in the table's order stays.
    for (const auto& gate : CheckPoint::fetch()) {
        if (gate->isOpened) all.set(GATES, gate->checkPointID + 1);
    }
    const UserContext& self = SelfStatus::getInstance().fetch();
    all.set("total score", self.totalScore);
    all.set("total stars", self.totalStars);
    all.set("lives", LifeAPI::getInstance().getLife());
    return all;
}

Json counts::itemsThere(SqlDatabase& server) {
    Json all = Json::object();
    for (const Json& row : server.rows("SELECT item, count FROM items")) {
        all.set(nameOf(row["item"].toInt()), row["count"]);
    }
    return all;
}

Json counts::there(SqlDatabase& server) {
    // Stages between the two bounds are left out, of the scores as well as of the summed stars.
    constexpr const char* OF_THE_MAP = " FROM levels WHERE stage <= ? OR stage >= ?";
    const Json::Array map{CoreConfig::MAX_MAP_ID, Param::LEVELID_DIFF_EXTRA};
    Json all = itemsThere(server);
    for (const Json& row : server.rows(std::string("SELECT stage, high_score, stars") + OF_THE_MAP, map)) {
        all.set("score " + row["stage"].toText(), row["high_score"]);
        all.set("stars " + row["stage"].toText(), row["stars"]);
    }
    all.set("total score", server.value("SELECT value FROM players WHERE name = 'total_score'"));
    all.set("total stars", server.value(std::string("SELECT sum(stars)") + OF_THE_MAP, map));
    const Json gate = server.value("SELECT value FROM players WHERE name = 'latest_unlock_id'");
    // Without a value the key is missing, as it is in here() when no gate is open.
    if (!gate.isNull()) all.set(GATES, gate.toInt() + 1);
    return all;
}
