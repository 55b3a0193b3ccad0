/*
 * Gets the player's databases ready at the start: opens them, adds what older ones lack, seeds
 * levels, check points and items, and writes the player's first rows. makeReady runs these steps
 * in the order they need. Most run inside report, which turns an exception into events, so
 * makeReady learns of a failure through a listener and not by a return value. The `initialized`
 * mark in Status links the steps: it is read to tell a new database from a used one and written
 * last.
 */
#include "data/tables/DBInitializer.h"

#include <SQLiteCpp/Exception.h>

#include <cstdio>

#include "data/CoreConfig.h"
#include "data/GameAPIErrorEvent.h"
#include "data/GameAPIEvent.h"
#include "data/PlayerProgress.h"
#include "data/SelfStatus.h"
#include "data/tables/CheckPoint.h"
#include "data/tables/CoreEmbed.h"
#include "data/tables/DBErrorEvent.h"
#include "data/tables/Item.h"
#include "data/tables/ItemExchange.h"
#include "data/tables/Level.h"
#include "data/tables/Life.h"
#include "data/tables/Ranking.h"
#include "data/tables/Setting.h"
#include "data/tables/Status.h"
#include "data/tables/Update.h"
#include "platform/data/Escape.h"
#include "platform/flow/Clock.h"

namespace {

// Symbols of this type become levels, and those of any other type become check points.
constexpr std::string_view LEVEL = "level";

using Failure = DBInitializer::Failure;
// Each holds the code for the error event, the code for the database event and the text for both
// log and event. The last three share their codes, so only the text tells them apart.
constexpr Failure CREATING{GameError::DB_CREATE_FAILED, "443", "DBの作成に失敗しました"};
constexpr Failure LEVELS{GameError::INSERT_FAILED, "444", "レベルデータの入れ込みに失敗しました"};
constexpr Failure ITEMS{GameError::INSERT_FAILED, "444", "アイテムデータの入れ込みに失敗しました"};
constexpr Failure FIRST_ROWS{GameError::INSERT_FAILED, "444", "メタデータの入れ込みに失敗しました"};

SqlDatabase& database() {
    return ARDatabase::instance().open();
}

// In both files.
void emptyAllTables() {
    const char* tables = "SELECT schema, name FROM pragma_table_list WHERE type = 'table' AND name NOT LIKE 'sqlite%'";
    for (const Json& table : database().rows(tables)) {
        // Names can't be bound like values, so they are joined in. The schema has to stand before
        // the name to reach tables outside the main file.
        database().run("DELETE FROM " + table["schema"].toText() + "." + table["name"].toText());
    }
}

// Makes a row or brings it up to date; `first` is only for a new one. True for a new one.
bool put(const ARModel& model, const Json::Member& key, Json::Members row, const Json::Members& first = {}) {
    // When the row exists, `first` is dropped without a word. That protects progress: a level the
    // player has opened gets its new place on the map but keeps its `opened`.
    if (model.update({key}, row) > 0) return false;
    row.push_back(key);
    row.insert(row.end(), first.begin(), first.end());
    model.insert(row);
    return true;
}

// Everything of a map point but what kind it is.
Json::Members placeOf(const Json& symbol, int mapId) {
    // The first point has no predecessor and names itself: map id 0 gets next 1 and prev 0, map id
    // 5 gets 6 and 4.
    return {{"map_id", mapId},
            {"position", symbol["x"].toText() + "," + symbol["y"].toText()},
            {"color", symbol["color"].toInt()},
            {"area", symbol["area"].toInt()},
            {"next_map_id", mapId + 1},
            {"prev_map_id", std::max(mapId - 1, 0)}};
}

void seedLevel(const Json& level, Json::Members row) {
    row.insert(row.end(), {{"next_level_id", level["next_level_id"]}, {"prev_level_id", level["prev_level_id"]}});
    // `opened` is handed over apart from the row, so that seeding again can't close a level.
    const bool isNew = put(Level(), {"level_id", level["level_id"]}, std::move(row), {{"opened", level["opened"]}});
    // Only a new level gets the empty ranking. For a known one this would add a second row beside
    // the ranking that is already stored.
    if (isNew) Ranking().insert({{"level_id", level["level_id"]}, {"ranking_data", R"({"ranking":[]})"}});
}

// What the player has reached is never touched.
void seedMap() {
    const Json levels = CoreEmbed::LevelDB()["levels"];
    const Json symbols = CoreEmbed::Geom()["symbols"];
    std::size_t level = 0;
    // mapId counts all symbols, the other two only their own kind. The symbols level, level, check
    // point, level get the map ids 0 to 3, the levels 0, 1 and 2, and the check point 0.
    int mapId = 0, checkPoint = 0;
    for (const Json& symbol : symbols.elements()) {
        Json::Members row = placeOf(symbol, mapId++);
        if (symbol["type"] == Json(LEVEL)) {
            // The n-th level symbol takes the n-th row of LevelDB, so the symbols on the map and
            // CoreConfig::MAX_MAP_ID have to be changed together.
            seedLevel(levels[level++], std::move(row));
        } else {
            row.emplace_back("require_star", symbol["require_star"]);
            put(CheckPoint(), {"checkpoint_id", checkPoint++}, std::move(row));
        }
    }
}

void seedItems() {
    const Json items = CoreEmbed::ItemDB()["items"];
    for (const Json& item : items.elements()) {
        // All these columns are overwritten at each seeding; any other column of a known item
        // keeps its value.
        put(Item(), {"item_id", item["item_id"]},
            {{"name", escapeText(item["name"].toText())},
             {"item_type", item["item_type"]},
             {"price", item["price"]},
             {"situation", item["situation"]},
             {"order_no", item["order_no"]}});
    }
}

void insertIfMissing(const ARModel& model, Json::Members row) {
    row.insert(row.begin(), {"memid", SelfStatus::getInstance().memid()});
    // The front is the memid just put there. A row that exists for it is left wholly as it is,
    // even if its other values differ.
    if (model.findone({row.front()}).isNull()) model.insert(row);
}

}  // namespace

// The step is kept whole, or not at all.
void DBInitializer::report(const Failure& failure, const std::function<void()>& work) {
    // The outcome is only noted here and the events go out after the try block, so an exception
    // thrown by a listener is not taken for a failure of the work.
    bool isDone = true;
    try {
        work();
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s: %s\n", failure.message, error.what());
        isDone = false;
    }
    if (isDone) {
        dispatchEvent(GameAPIEvent(GameAPIEvent::COMPLETE));
    } else {
        // Reads `failure` only after the work has run, so the work may still change it through the
        // reference.
        dispatchEvent(GameAPIErrorEvent(failure.errorCode));
        dispatchEvent(DBErrorEvent(DBErrorEvent::INSERT_FAILED, failure.databaseCode, failure.message));
    }
    // Goes out last after success and failure alike, for those who only wait for the end.
    dispatchEvent(GameAPIEvent(GameAPIEvent::EXECUTED));
}

void DBInitializer::createDB(bool force) {
    // Has to be asked before connect(), after which the database counts as open. Outside
    // production the first opening thus starts with empty tables, and later calls keep them unless
    // forced.
    const bool isFresh = CoreConfig::EXEC_MODE != CoreConfig::PRODUCTION && !ARDatabase::instance().isOpen();
    report(CREATING, [&] {
        ARDatabase::instance().connect();
        if (!force && !isFresh) return;
        ARModel::Transaction transaction;
        emptyAllTables();
        transaction.release();
    });
}

void DBInitializer::checkColumn(const std::string& memid) {
    // Sends no events, unlike the other steps, so a database error here doesn't make makeReady
    // fail. Exceptions of other kinds still reach the caller.
    try {
        ARDatabase::instance().addMissingColumns(memid);
        // insertUpdateCheck stores the version with an update, which needs this row to be there.
        if (Update().findone({{"memid", memid}}).isNull()) Update().insert({{"memid", memid}});
        // Notes that waited in an older queue are gone, so progress and item counts can no longer
        // be taken as told to the server.
        if (ARDatabase::instance().isQueueNew()) {
            PlayerProgress().compareAgain();
            ItemExchange::doubtCounts();
        }
    } catch (const SQLite::Exception&) {
        // What is missing is tried again at the next start.
    }
}

void DBInitializer::insertUpdateCheck() {
    // A copy that moves on with the work: it names the levels until they are seeded and the items
    // from then on, so report blames the right part.
    Failure failure = LEVELS;
    report(failure, [&failure] {
        const std::string& memid = SelfStatus::getInstance().memid();
        const Json descriptor = CoreEmbed::UpdateDB();
        // No Status row counts as not initialized.
        const bool isNew = !Status().findone()["initialized"].toBool();
        const bool isOther = Update().findone({{"memid", memid}})["json_version"] != descriptor["version"];
        if (!isNew && !isOther) return;
        ARModel::Transaction transaction;
        // A new database gets everything, whatever the descriptor's flags say. For a used one with
        // version 7, a descriptor of version 8 that flags only `item` renews the items, leaves the
        // map alone and stores 8.
        if (isNew || descriptor["updates"]["levelAndMap"].toBool()) seedMap();
        failure = ITEMS;
        if (isNew || descriptor["updates"]["item"].toBool()) seedItems();
        // Part of the same transaction, so the version is kept only together with the data. After
        // a failure the old one still stands and the next start seeds again.
        Update().update({{"memid", memid}}, {{"json_version", descriptor["version"]}});
        transaction.release();
    });
}

void DBInitializer::insertInitalMetaData() {
    report(FIRST_ROWS, [] {
        if (Status().findone()["initialized"].toBool()) return;
        ARModel::Transaction transaction;
        insertIfMissing(Setting(), {{"not_reopen", "{}"}, {"is_fb_connect", 0}});
        // A new player starts with full lives. The clock gives milliseconds, but this column is in
        // seconds, hence the division by 1000.
        insertIfMissing(Life(), {{"life", CoreConfig::MAX_LIFE},
                                 {"max_life", CoreConfig::MAX_LIFE},
                                 {"life_recoverd_time", Clock::instance().sinceEpoch() / 1000}});
        // Sets the mark that makes later runs of this step return at once.
        insertIfMissing(Status(), {{"cleared_stage", 0}, {"initialized", 1}});
        insertIfMissing(Update(), {{"initialized", 1}, {"synced", 1}});
        transaction.release();
    });
}

bool DBInitializer::makeReady() {
    Owner listener;
    DBInitializer initializer;
    bool isReady = true;
    initializer.addEventListener(GameAPIErrorEvent::ERROR, listener, [&isReady](const Event&) { isReady = false; });
    initializer.createDB();
    // Without an open database none of the other steps could work. Later failures only clear the
    // flag, and the remaining steps still run.
    if (!isReady) return false;
    SelfStatus& self = SelfStatus::getInstance();
    // If the check refuses the player's memid, everything in both files is emptied. This has to
    // come before the seeding, which would otherwise be wiped again.
    if (!Status::checkMemid(self.memid())) initializer.createDB(true);
    self.update();
    initializer.checkColumn(self.memid());
    // Must run before insertInitalMetaData. Once that has set `initialized`, the database no
    // longer counts as new, and only what the descriptor flags would be seeded.
    initializer.insertUpdateCheck();
    initializer.insertInitalMetaData();
    return isReady;
}

// Goes by the score of the first level, so opening the game or starting a play without a score
// doesn't end the first play.
bool DBInitializer::isFirstPlay() {
    return Level().findone({{"level_id", 0}})["high_score"].toInt() == 0;
}
