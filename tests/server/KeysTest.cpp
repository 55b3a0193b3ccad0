/*
 * Compares the primary keys of the server's and the game's tables with written lists, so that a
 * changed key fails here before it meets a database made with the old one. The keys are read from
 * SQLite's own description of a newly made database. Whole maps are compared, so a keyed table
 * that is added, removed or renamed fails too.
 */
#include <gtest/gtest.h>

#include <map>
#include <string>

#include "data/tables/DDL.h"
#include "server/ServerClient.h"

namespace {

using Keys = std::map<std::string, std::string>;  // by their tables

Keys keysIn(SqlDatabase& database) {
    Keys keys;
    // Gives one row for each key column. pk is 0 for columns outside the key and otherwise the
    // column's place in it, counted from 1, so sorting by pk joins the parts in key order, as in
    // "player stage start_time". Rows of different tables come mixed, and the map gathers them by
    // name. A table without a declared key doesn't appear.
    for (const Json& column : database.rows("SELECT tables.name AS name, columns.name AS part"
                                            " FROM sqlite_schema AS tables, pragma_table_info(tables.name) AS columns"
                                            " WHERE tables.type = 'table' AND columns.pk > 0 ORDER BY columns.pk")) {
        std::string& key = keys[column["name"].toText()];
        key += (key.empty() ? "" : " ") + column["part"].toText();
    }
    return keys;
}

constexpr const char* WHY =
    "The databases of players keep the keys that their tables were made with. What needs another key is a new table,"
    " with a new name; one that nobody has yet is added here.";

TEST(Keys, OfTheServersTablesStay) {
    const Keys kept{{"answers", "player stage start_time"},
                    {"area_gifts", "player area"},
                    {"favors", "player friend kind day"},
                    {"friend_places", "player person road"},
                    {"incentives", "player event number"},
                    {"invitations", "player person"},
                    {"item_uses", "player time item"},
                    {"items", "player item"},
                    {"levels", "player stage"},
                    {"messages", "id"},
                    {"players", "player name"},
                    {"plays", "player stage start_time"},
                    {"sessions", "fingerprint"},
                    {"skins", "player skin"},
                    {"twitter_keys", "token"},
                    {"unlock_helps", "player friend checkpoint"},
                    {"weekly_bests", "player week"}};
    EXPECT_EQ(keysIn(ServerClient().server.database()), kept) << WHY;
}

TEST(Keys, OfTheGamesTablesStay) {
    const Keys kept{{"endedplays", "start_time"},
                    {"extrastageinfo", "area_id"},
                    {"icons", "id"},
                    {"items", "item_id"},
                    {"levels", "level_id"},
                    {"lifes", "memid"},
                    {"messages", "message_id"},
                    {"presents", "question"},
                    {"rankings", "id"},
                    {"settings", "memid"},
                    {"specialstageinfo", "event_id"},
                    {"status", "memid"},
                    {"updates", "memid"},
                    {"users", "memid"}};
    // The game's table definitions are enough by themselves, so a database in memory does.
    SqlDatabase database(":memory:");
    database.execute(DDL::MAIN);
    EXPECT_EQ(keysIn(database), kept) << WHY;
}

}  // namespace
