/*
 * Runs SQL with Json values bound to its placeholders and gives rows back as Json. run() and
 * rows() both go through prepare(), and the readers stand on each other: value() takes the first
 * column of row(), which takes the first of rows(). The constructor has the file checked before
 * anything else uses it, and a damaged one makes way for a new one.
 */
#include "server/ServerDatabase.h"

#include <SQLiteCpp/Statement.h>
#include <sqlite3.h>

#include <cmath>

namespace {

constexpr int MILLISECONDS_FOR_A_LOCK = 2000;

void bind(SQLite::Statement& statement, int place, const Json& value) {
    if (value.isNull()) {
        statement.bind(place);
    } else if (value.isText()) {
        statement.bind(place, value.toText());
    } else if (const double number = value.toNumber(); std::trunc(number) == number) {
        // A whole number is bound as an integer: 3.0 goes in as 3, while 2.5 stays a double.
        statement.bind(place, static_cast<std::int64_t>(value.toInt64()));
    } else {
        statement.bind(place, number);
    }
}

SQLite::Statement prepare(const SQLite::Database& database, const std::string& text, ServerDatabase::Values values) {
    SQLite::Statement statement(database, text);
    int place = 0;
    // SQLite counts placeholders from 1, hence the step before the use.
    for (const Json& value : values) bind(statement, ++place, value);
    return statement;
}

Json read(const SQLite::Column& column) {
    if (column.isNull()) return nullptr;
    if (column.isInteger()) return column.getInt64();
    if (column.isFloat()) return column.getDouble();
    return column.getString();
}

SQLite::Database open(const std::filesystem::path& file) {
    SQLite::Database database(file.string(), SQLite::OPEN_READWRITE | SQLite::OPEN_CREATE, MILLISECONDS_FOR_A_LOCK);
    // A sound file gives the single row "ok". Any other result is thrown as SQLITE_CORRUPT, so
    // that openSound() treats it like damage that SQLite reports by itself.
    if (SQLite::Statement check(database, "PRAGMA quick_check(1)");
        check.executeStep() && check.getColumn(0).getString() != "ok") {
        throw SQLite::Exception("The database is damaged", SQLITE_CORRUPT);
    }
    return database;
}

// A damaged one is kept beside the new one. The players' machines know what they have won, and send it again.
SQLite::Database openSound(const std::filesystem::path& file) {
    try {
        return open(file);
    } catch (const SQLite::Exception& error) {
        if (error.getErrorCode() != SQLITE_CORRUPT && error.getErrorCode() != SQLITE_NOTADB) throw;
    }
    // The log files move along with the database, or an old "-wal" would lie beside the new file
    // of the same name. Either may be absent, so a failed rename is passed over; if a damaged main
    // file could not be moved, the second open() throws.
    for (const char* part : {"", "-wal", "-shm"}) {
        std::filesystem::path from = file, to = file;
        std::error_code missing;
        std::filesystem::rename(from += part, to += std::string(".damaged") + part, missing);
    }
    return open(file);
}

}  // namespace

ServerDatabase::ServerDatabase(const std::filesystem::path& file) : _database(openSound(file)) {
    _database.exec("PRAGMA journal_mode = WAL");
    _database.exec("PRAGMA synchronous = FULL");  // the game forgets a result once it has been answered
}

int ServerDatabase::run(const std::string& text, Values values) {
    return prepare(_database, text, values).exec();
}

Json::Array ServerDatabase::rows(const std::string& query, Values values) const {
    SQLite::Statement statement = prepare(_database, query, values);
    Json::Array rows;
    while (statement.executeStep()) {
        Json::Members columns;
        for (int i = 0; i < statement.getColumnCount(); ++i) {
            columns.emplace_back(statement.getColumnName(i), read(statement.getColumn(i)));
        }
        rows.push_back(Json::object(std::move(columns)));
    }
    return rows;
}

Json ServerDatabase::row(const std::string& query, Values values) const {
    const Json::Array found = rows(query, values);
    return found.empty() ? Json() : found.front();
}

Json ServerDatabase::value(const std::string& query, Values values) const {
    const Json first = row(query, values);
    return first.isNull() ? Json() : first.members().front().second;
}
