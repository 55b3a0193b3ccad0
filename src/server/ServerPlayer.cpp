/*
 * Reads and writes one player's named values and item counts, with the player's id in the key of
 * each query. Nothing is kept in memory, so two objects for the same player see the same state.
 */
#include "server/ServerPlayer.h"

#include <algorithm>

namespace {

constexpr int MOST_ITEMS = 9999;

}  // namespace

Json ServerPlayer::get(std::string_view name, Json otherwise) const {
    // A stored null counts as missing too.
    const Json value = _database.value("SELECT value FROM players WHERE player = ? AND name = ?", {_id, name});
    return value.isNull() ? std::move(otherwise) : value;
}

void ServerPlayer::set(std::string_view name, Json value) {
    _database.run("REPLACE INTO players (player, name, value) VALUES (?, ?, ?)", {_id, name, std::move(value)});
}

int ServerPlayer::itemCount(int item) const {
    return _database.value("SELECT count FROM items WHERE player = ? AND item = ?", {_id, item}).toInt();
}

void ServerPlayer::addItem(int item, int count) {
    // The count is clamped first so that the sum can't overflow: 9990 and 50 give 9999, 3 and -5
    // give 0.
    const int sum = std::clamp(itemCount(item) + std::clamp(count, -MOST_ITEMS, MOST_ITEMS), 0, MOST_ITEMS);
    _database.run("REPLACE INTO items (player, item, count) VALUES (?, ?, ?)", {_id, item, sum});
}

Json ServerPlayer::itemCounts(std::initializer_list<int> items) const {
    Json counts = Json::array();
    for (const int item : items) counts.push(Json::object({{"item_id", item}, {"total_count", itemCount(item)}}));
    return counts;
}
