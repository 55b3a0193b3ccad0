#include "data/tables/DBInitializer.h"

#include <cstdio>

#include "data/CoreConfig.h"
#include "data/GameAPIErrorEvent.h"
#include "data/GameAPIEvent.h"
#include "data/SelfStatus.h"
#include "data/tables/CoreEmbed.h"
#include "data/tables/Level.h"
#include "data/tables/Life.h"
#include "data/tables/Setting.h"
#include "data/tables/Status.h"
#include "data/tables/Update.h"
#include "platform/data/Escape.h"
#include "platform/flow/Clock.h"

namespace {

constexpr auto TABLES = {"checkpoints",    "icons",    "items",    "levels", "lifes",   "messages",
                         "offlinequeues",  "rankings", "settings", "status", "updates", "specialstageinfo",
                         "extrastageinfo", "users"};
constexpr std::string_view LEVEL = "level";

SqlDatabase& database() {
    return ARDatabase::instance().open();
}

// Everything of a map point but what kind it is.
Json::Array placeOf(const Json& symbol, int mapId) {
    return {mapId,
            symbol["x"].toText() + "," + symbol["y"].toText(),
            symbol["color"].toInt(),
            symbol["area"].toInt(),
            mapId + 1,
            std::max(mapId - 1, 0)};
}

void seedLevel(const Json& level, Json::Array place) {
    place.insert(place.end(), {level["next_level_id"], level["prev_level_id"], level["opened"], level["level_id"]});
    database().run(
        "INSERT INTO levels (map_id, position, color, area, next_map_id, prev_map_id, next_level_id, prev_level_id, "
        "opened,"
        " level_id) VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7, ?8, ?9, ?10) ON CONFLICT DO UPDATE SET map_id = ?1, position = "
        "?2,"
        " color = ?3, area = ?4, next_map_id = ?5, prev_map_id = ?6, next_level_id = ?7, prev_level_id = ?8",
        place);
    database().run(
        "INSERT INTO rankings (level_id, ranking_data) SELECT ?1, '{\"ranking\":[]}'"
        " WHERE NOT EXISTS (SELECT 1 FROM rankings WHERE level_id = ?1)",
        {level["level_id"]});
}

void seedCheckPoint(const Json& symbol, int id, Json::Array place) {
    place.insert(place.end(), {symbol["require_star"], id});
    const int changed = database().run(
        "UPDATE checkpoints SET map_id = ?, position = ?, color = ?, area = ?, next_map_id = ?, prev_map_id = ?,"
        " require_star = ? WHERE checkpoint_id = ?",
        place);
    if (changed > 0) return;
    database().run(
        "INSERT INTO checkpoints (map_id, position, color, area, next_map_id, prev_map_id, require_star, checkpoint_id)"
        " VALUES (?, ?, ?, ?, ?, ?, ?, ?)",
        place);
}

// What the player has reached is never touched.
void seedMap() {
    const Json levels = CoreEmbed::LevelDB()["levels"];
    const Json symbols = CoreEmbed::Geom()["symbols"];
    std::size_t level = 0;
    int mapId = 0, checkPoint = 0;
    for (const Json& symbol : symbols.elements()) {
        if (symbol["type"] == Json(LEVEL)) {
            seedLevel(levels[level++], placeOf(symbol, mapId));
        } else {
            seedCheckPoint(symbol, checkPoint++, placeOf(symbol, mapId));
        }
        ++mapId;
    }
}

void seedItems() {
    const Json items = CoreEmbed::ItemDB()["items"];
    for (const Json& item : items.elements()) {
        database().run(
            "INSERT INTO items (item_id, name, item_type, price, situation, order_no) VALUES (?1, ?2, ?3, ?4, ?5, ?6)"
            " ON CONFLICT DO UPDATE SET name = ?2, item_type = ?3, price = ?4, situation = ?5, order_no = ?6",
            {item["item_id"], escapeText(item["name"].toText()), item["item_type"], item["price"], item["situation"],
             item["order_no"]});
    }
}

void insertIfMissing(const ARModel& model, Json::Members row) {
    row.insert(row.begin(), {"memid", SelfStatus::getInstance().memid()});
    if (model.findone({row.front()}).isNull()) model.insert(row);
}

}  // namespace

// The step is kept whole, or not at all.
void DBInitializer::report(const char* errorCode, const std::function<void()>& work) {
    try {
        work();
        dispatchEvent(GameAPIEvent(GameAPIEvent::COMPLETE));
    } catch (const std::exception& error) {
        std::fprintf(stderr, "The database can't be made ready: %s\n", error.what());
        dispatchEvent(GameAPIErrorEvent(errorCode));
    }
    dispatchEvent(GameAPIEvent(GameAPIEvent::EXECUTED));
}

void DBInitializer::createDB(bool force) {
    const bool isFresh = CoreConfig::EXEC_MODE != CoreConfig::PRODUCTION && !ARDatabase::instance().isOpen();
    report(GameError::DB_CREATE_FAILED, [&] {
        ARDatabase::instance().connect();
        if (!force && !isFresh) return;
        ARModel::Transaction transaction;
        for (const char* table : TABLES) database().run(std::string("DELETE FROM ") + table);
        transaction.release();
    });
}

void DBInitializer::checkColumn(const std::string& memid) {
    try {
        ARDatabase::instance().addMissingColumns(memid);
        if (Update().findone({{"memid", memid}}).isNull()) Update().insert({{"memid", memid}});
    } catch (const SQLite::Exception&) {
        // What is missing is tried again at the next start.
    }
}

void DBInitializer::insertUpdateCheck() {
    report(GameError::INSERT_FAILED, [] {
        const std::string& memid = SelfStatus::getInstance().memid();
        const Json descriptor = CoreEmbed::UpdateDB();
        const bool isNew = !Status().findone()["initialized"].toBool();
        const bool isOther = Update().findone({{"memid", memid}})["json_version"] != descriptor["version"];
        if (!isNew && !isOther) return;
        ARModel::Transaction transaction;
        if (isNew || descriptor["updates"]["levelAndMap"].toBool()) seedMap();
        if (isNew || descriptor["updates"]["item"].toBool()) seedItems();
        Update().update({{"memid", memid}}, {{"json_version", descriptor["version"]}});
        transaction.release();
    });
}

void DBInitializer::insertInitalMetaData() {
    report(GameError::INSERT_FAILED, [] {
        if (Status().findone()["initialized"].toBool()) return;
        ARModel::Transaction transaction;
        insertIfMissing(Setting(), {{"not_reopen", "{}"}, {"is_fb_connect", 0}});
        insertIfMissing(Life(), {{"life", CoreConfig::MAX_LIFE},
                                 {"max_life", CoreConfig::MAX_LIFE},
                                 {"life_recoverd_time", Clock::instance().sinceEpoch() / 1000}});
        insertIfMissing(Status(), {{"cleared_stage", 0}, {"initialized", 1}});
        insertIfMissing(Update(), {{"initialized", 1}, {"synced", 1}});
        transaction.release();
    });
}

bool DBInitializer::makeReady(std::string_view player) {
    Owner listener;
    DBInitializer initializer;
    bool isReady = true;
    initializer.addEventListener(GameAPIErrorEvent::ERROR, listener, [&isReady](const Event&) { isReady = false; });
    initializer.createDB();
    if (!isReady) return false;
    SelfStatus& self = SelfStatus::getInstance(player);
    if (!Status::checkMemid(self.memid())) initializer.createDB(true);
    self.update();
    initializer.checkColumn(self.memid());
    initializer.insertUpdateCheck();
    initializer.insertInitalMetaData();
    return isReady;
}

bool DBInitializer::isFirstPlay() {
    return Level().findone({{"level_id", 0}})["high_score"].toInt() == 0;
}
