#pragma once

#include "data/tables/SqlDatabase.h"

// One player as the server knows him: single values by name, and how many he has of each item. What is a list has a
// table of its own, beside the paths that use it.
class ServerPlayer {
public:
    ServerPlayer(SqlDatabase& database, std::string id) : _database(database), _id(std::move(id)) {}

    const std::string& id() const { return _id; }

    Json get(std::string_view name, Json otherwise = {}) const;
    void set(std::string_view name, Json value);

    int itemCount(int item) const;
    void addItem(int item, int count);                        // also takes away, but never below 0
    Json itemCounts(std::initializer_list<int> items) const;  // as the game reads them

    static constexpr std::string_view TABLES =
        "CREATE TABLE IF NOT EXISTS players (player TEXT, name TEXT, value, PRIMARY KEY (player, name)) WITHOUT ROWID;"
        "CREATE TABLE IF NOT EXISTS items (player TEXT, item INTEGER, count INTEGER, PRIMARY KEY (player, item))"
        " WITHOUT ROWID;";

private:
    SqlDatabase& _database;
    std::string _id;
};
