#pragma once

#include <memory>
#include <string>
#include <unordered_map>

#include "platform/data/Json.h"

namespace SQLite {
class Database;
class Statement;
}  // namespace SQLite

// An SQLite database. Values travel as Json both ways; a row is an object with the names of its columns. What fails throws
// an SQLite::Exception.
class SqlDatabase {
public:
    // Keeps what was done since, once `release` was called; takes all of it back otherwise. One may stand inside another.
    class Transaction {
    public:
        explicit Transaction(SqlDatabase& database);
        ~Transaction();
        Transaction(const Transaction&) = delete;
        void release();

    private:
        SqlDatabase& _database;
        const bool _isInside;
        bool _isOpen = true;
    };

    // ":memory:" keeps nothing. A file that is damaged anywhere fails here.
    explicit SqlDatabase(const std::string& file, int millisecondsForALock = 0);
    ~SqlDatabase();

    // A damaged file, or what is no file in its place, is put aside for a new one. Where it can't be read, written or
    // locked, this fails, and it stays as it is.
    static std::unique_ptr<SqlDatabase> openOrRenew(const std::string& file, int millisecondsForALock = 0);

    // Keeps each change safe on the disk, and in no write-ahead log: with one, a transaction over two files would be two,
    // which a sudden end could leave apart, and what a killed program leaves in it would get into a backup that is copied
    // over its files.
    void useJournal();

    // Gives back the room of deleted rows once it is most of the file, since each start reads all of it.
    void shrink();

    int run(const std::string& statement, const Json::Array& values = {});  // gives the number of rows that it changed
    Json::Array rows(const std::string& query, const Json::Array& values = {});
    Json row(const std::string& query, const Json::Array& values = {});    // the first; null when there is none
    Json value(const std::string& query, const Json::Array& values = {});  // its first column

    void execute(const std::string& statements);  // for tables and settings

    // Adds what tables of an older program lack. `tables` makes them as they are today.
    void addMissingColumns(const std::string& tables);

private:
    void checkTransaction() const;
    SQLite::Statement& prepare(const std::string& text, const Json::Array& values);

    std::unique_ptr<SQLite::Database> _database;
    // After it has read, a transaction never waits for a lock; so one that may wait takes it first.
    const char* const _begin;
    int _transactions = 0;  // that are open
    // By their text. They are kept, since most are asked again.
    std::unordered_map<std::string, std::unique_ptr<SQLite::Statement>> _statements;
};
