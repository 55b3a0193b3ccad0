#pragma once

#include <SQLiteCpp/Database.h>

#include <filesystem>
#include <initializer_list>

#include "platform/data/Json.h"

// What the server keeps. Values travel as Json both ways; a row is an object with the names of its columns.
class ServerDatabase {
public:
    explicit ServerDatabase(const std::filesystem::path& file);  // ":memory:" keeps nothing

    using Values = std::initializer_list<Json>;

    int run(const std::string& statement, Values values = {});  // gives the number of rows that it changed
    Json::Array rows(const std::string& query, Values values = {}) const;
    Json row(const std::string& query, Values values = {}) const;    // the first; null when there is none
    Json value(const std::string& query, Values values = {}) const;  // its first column

    void createTables(const std::string& statements) { _database.exec(statements); }
    std::int64_t lastId() const { return _database.getLastInsertRowid(); }

    SQLite::Database& connection() { return _database; }  // for transactions

private:
    mutable SQLite::Database _database;
};
