/*
 * Builds the SQL for one table from lists of columns and values and runs it on the player's
 * database. Values are always bound to question marks, while table names, columns, orders and the
 * text given to findWhere go into the SQL as they are and so must come from the code, never from
 * input. Since values are bound by position, each method has to list them in the order in which
 * their question marks appear.
 */
#include "data/tables/ARModel.h"

namespace {

// Joins the names only. The columns level_id and memid with " = ?" and " AND " give "level_id = ?
// AND memid = ?".
std::string listOf(const Json::Members& members, std::string_view afterName, std::string_view between) {
    std::string text;
    for (const Json::Member& member : members) {
        if (!text.empty()) text += between;
        text += member.first;
        text += afterName;
    }
    return text;
}

// No condition gives no WHERE at all, so update and del then reach every row. In SQL "=" never
// matches NULL; to look for that, use findWhere with "IS NULL".
std::string whereOf(const Json::Members& condition) {
    return condition.empty() ? "" : " WHERE " + listOf(condition, " = ?", " AND ");
}

std::string orderOf(std::string_view order) {
    return order.empty() ? "" : " ORDER BY " + std::string(order);
}

void addValues(Json::Array& values, const Json::Members& members) {
    for (const Json::Member& member : members) values.push_back(member.second);
}

Json::Array valuesOf(const Json::Members& members) {
    Json::Array values;
    addValues(values, members);
    return values;
}

// Asked for anew at each call and not kept, because ARDatabase drops its connection on close() and
// makes another one later.
SqlDatabase& database() {
    return ARDatabase::instance().open();
}

}  // namespace

Json::Array ARModel::find(const Json::Members& condition, std::string_view order) const {
    return database().rows("SELECT * FROM " + std::string(_table) + whereOf(condition) + orderOf(order),
                           valuesOf(condition));
}

// Without an order it is up to SQLite which of several matching rows comes back.
Json ARModel::findone(const Json::Members& condition, std::string_view order) const {
    return database().row("SELECT * FROM " + std::string(_table) + whereOf(condition) + orderOf(order) + " LIMIT 1",
                          valuesOf(condition));
}

// The condition must not be empty, since WHERE is written in any case.
Json::Array ARModel::findWhere(const std::string& condition, const Json::Array& values, std::string_view order) const {
    return database().rows("SELECT * FROM " + std::string(_table) + " WHERE " + condition + orderOf(order), values);
}

// Three columns give the places "?, ?, ?". Columns that are not named get the table's defaults.
void ARModel::insert(const Json::Members& data) const {
    std::string places;
    for (std::size_t i = 0; i < data.size(); ++i) places += i == 0 ? "?" : ", ?";
    database().run("INSERT INTO " + std::string(_table) + " (" + listOf(data, "", ", ") + ") VALUES (" + places + ")",
                   valuesOf(data));
}

int ARModel::update(const Json::Members& condition, const Json::Members& data) const {
    // The new values come before those of the condition, as SET stands before WHERE in the
    // statement.
    Json::Array values = valuesOf(data);
    addValues(values, condition);
    return database().run("UPDATE " + std::string(_table) + " SET " + listOf(data, " = ?", ", ") + whereOf(condition),
                          values);
}

// Relies on update counting the rows that match, even when their values stay the same. The key
// must not be in `data` too, or the new row would name its column twice.
bool ARModel::keep(const Json::Member& key, const Json::Members& data) const {
    if (update({key}, data) > 0) return true;
    Json::Members row = data;
    row.insert(row.begin(), key);
    insert(row);
    return false;
}

int ARModel::del(const Json::Members& condition) const {
    return database().run("DELETE FROM " + std::string(_table) + whereOf(condition), valuesOf(condition));
}
