#pragma once

#include <string>
#include <string_view>

#include "data/tables/ARDatabase.h"

// One table of the player's databases. Rows are objects by column; a condition lists columns and their values, and none
// means all rows. What fails throws an SQLite::Exception.
class ARModel {
public:
    Json::Array find(const Json::Members& condition = {}, std::string_view order = {}) const;
    Json findone(const Json::Members& condition = {}, std::string_view order = {}) const;  // null when there is none

    // For conditions that are more than equal values, such as "level_id >= ?".
    Json::Array findWhere(const std::string& condition, const Json::Array& values, std::string_view order = {}) const;

    void insert(const Json::Members& data) const;
    int update(const Json::Members& condition, const Json::Members& data) const;  // gives the number of rows
    bool keep(const Json::Member& key, const Json::Members& data) const;  // makes the row, or updates it and gives true
    int del(const Json::Members& condition = {}) const;

    // All that is written to any table until it is released is kept together, or not at all.
    class Transaction : public SqlDatabase::Transaction {
    public:
        Transaction() : SqlDatabase::Transaction(ARDatabase::instance().open()) {}
    };

protected:
    explicit constexpr ARModel(const char* table) : _table(table) {}

private:
    const char* _table;
};
