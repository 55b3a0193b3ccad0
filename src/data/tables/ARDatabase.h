#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "data/tables/SqlDatabase.h"

// The player's databases. The queue is attached to the main one, so that a result and the note to send it are one
// transaction. Only one game can have them open.
class ARDatabase {
public:
    static ARDatabase& instance();

    void connect();  // opens them and makes what tables they lack; does nothing when they are open
    bool isOpen() const { return _database != nullptr; }
    SqlDatabase& open();                             // connects first when nobody has
    bool isQueueNew() const { return _isQueueNew; }  // since it was opened; what an older one held is lost

    // Adds the columns that databases of older games lack.
    void addMissingColumns(const std::string& memid);

    // For tests and plays by code: nothing is kept, and what the game needs is put there when it is first asked for.
    void keepInMemory(std::function<void()> prepare);
    void keepInFiles();
    void close();

    // Until they are opened again. After a loss the game runs on for a moment, and what it kept then would stand there
    // without what was lost.
    void keepNoMore();

private:
    std::string fileOf(std::string_view name) const;
    void attachQueue();

    std::unique_ptr<SqlDatabase> _database;
    std::optional<SqlDatabase::Transaction> _neverKept;
    bool _isInMemory = false;
    bool _isQueueNew = false;
    std::function<void()> _prepare;
};
