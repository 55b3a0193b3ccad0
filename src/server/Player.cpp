/*
 * Stores a player's named values and his item counts in two tables, with one row for each name or
 * item. createTables has to come first, and its primary keys are what lets REPLACE overwrite a row
 * instead of adding a second.
 */
#include "server/Player.h"

#include <algorithm>

namespace {

constexpr int MOST_ITEMS = 9999;

}  // namespace

void Player::createTables(ServerDatabase& database) {
    // The column value has no type, so SQLite keeps numbers and texts as they come.
    database.createTables(
        "CREATE TABLE IF NOT EXISTS players (player TEXT, name TEXT, value, PRIMARY KEY (player, name)) WITHOUT ROWID;"
        "CREATE TABLE IF NOT EXISTS items (player TEXT, item INTEGER, count INTEGER, PRIMARY KEY (player, item))"
        " WITHOUT ROWID;");
}

Json Player::get(std::string_view name, Json otherwise) const {
    const Json value = _database.value("SELECT value FROM players WHERE player = ? AND name = ?", {_id, name});
    return value.isNull() ? std::move(otherwise) : value;
}

void Player::set(std::string_view name, Json value) {
    _database.run("REPLACE INTO players VALUES (?, ?, ?)", {_id, name, std::move(value)});
}

int Player::itemCount(int item) const {
    return _database.value("SELECT count FROM items WHERE player = ? AND item = ?", {_id, item}).toInt();
}

void Player::addItem(int item, int count) {
    // The inner clamp keeps the sum from overflowing, the outer one keeps it within 0 and 9999: 5
    // and -8 give 0.
    const int sum = std::clamp(itemCount(item) + std::clamp(count, -MOST_ITEMS, MOST_ITEMS), 0, MOST_ITEMS);
    _database.run("REPLACE INTO items VALUES (?, ?, ?)", {_id, item, sum});
}

Json Player::itemCounts(std::initializer_list<int> items) const {
    Json counts = Json::array();
    for (const int item : items) {
        counts.push(Json::object({{"item_id", item}, {"total_count", itemCount(item)}}));
    }
    return counts;
}
