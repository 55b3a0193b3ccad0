#include "data/tables/ARDatabase.h"

#include "data/CoreConfig.h"
#include "data/tables/DDL.h"
#include "platform/data/Files.h"

namespace {

// The empty transaction takes the lock at once: two games that had only read would keep each other from ever writing.
constexpr const char* LOCK = "PRAGMA locking_mode = EXCLUSIVE; BEGIN EXCLUSIVE; COMMIT;";

}  // namespace

ARDatabase& ARDatabase::instance() {
    static ARDatabase database;
    return database;
}

std::string ARDatabase::fileOf(std::string_view name) const {
    return _isInMemory ? ":memory:" : (Files::player().folder() / (std::string(name) + ".db")).string();
}

void ARDatabase::connect() {
    if (_database) return;
    _database = SqlDatabase::openOrRenew(fileOf(CoreConfig::DB_NAME));
    try {
        _database->execute(LOCK);
        attachQueue();
        _database->useJournal();
        SqlDatabase::Transaction tables(*_database);  // each one alone would wait for the disk
        _database->execute(DDL::MAIN);
        _database->execute(DDL::QUEUE);
        tables.release();
    } catch (...) {
        _database.reset();
        throw;
    }
}

// Looked at by itself first, since a damaged queue must not cost the player what he has reached.
void ARDatabase::attachQueue() {
    const std::string file = fileOf(CoreConfig::DB_QUEUE_NAME);
    SqlDatabase::openOrRenew(file);
    const std::string name(CoreConfig::DB_QUEUE_NAME);
    _database->run("ATTACH ? AS " + name, {file});
    _isQueueNew = _database->rows("SELECT name FROM " + name + ".sqlite_schema").empty();
}

SqlDatabase& ARDatabase::open() {
    if (!_database) {
        connect();
        if (_prepare) _prepare();
    }
    return *_database;
}

void ARDatabase::keepInMemory(std::function<void()> prepare) {
    close();
    _isInMemory = true;
    _prepare = std::move(prepare);
}

void ARDatabase::keepInFiles() {
    close();
    _isInMemory = false;
    _prepare = nullptr;
}

void ARDatabase::keepNoMore() {
    _neverKept.reset();  // with a further loss it has ended
    if (_database) _neverKept.emplace(*_database);
}

void ARDatabase::close() {
    _neverKept.reset();
    _database.reset();
}

void ARDatabase::addMissingColumns(const std::string& memid) {
    SqlDatabase& database = open();
    SqlDatabase::Transaction transaction(database);
    const bool areStarsApart =
        !database.value("SELECT 1 FROM pragma_table_info('users') WHERE name = 'normal_total_stars'").isNull();
    database.addMissingColumns(DDL::MAIN);
    // Until they were counted apart, all of them were of the normal mode.
    if (!areStarsApart) {
        database.run("UPDATE users SET normal_total_stars = (SELECT total_stars FROM users WHERE memid = ?)", {memid});
    }
    transaction.release();
}
