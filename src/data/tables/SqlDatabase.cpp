#include "data/tables/SqlDatabase.h"

#include <SQLiteCpp/Backup.h>
#include <SQLiteCpp/Database.h>
#include <SQLiteCpp/Statement.h>
#include <sqlite3.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cmath>
#include <cstdio>
#include <filesystem>

#include "platform/data/Files.h"

namespace {

void bind(SQLite::Statement& statement, int place, const Json& value) {
    if (value.isText()) {
        statement.bind(place, value.toText());
    } else if (const double number = value.toNumber(); value.isNull() || std::isnan(number)) {
        statement.bind(place);
    } else if (std::trunc(number) == number) {
        statement.bind(place, value.toInt64());
    } else {
        statement.bind(place, number);
    }
}

constexpr auto PARTS = {"", "-journal", "-wal", "-shm"};

std::filesystem::path partOf(std::filesystem::path file, std::string_view part) {
    return file += part;
}

// Under another name, with what belongs to it.
void putAside(const std::filesystem::path& file) {
    std::filesystem::path aside = partOf(file, ".damaged");
    std::error_code error;
    while (std::filesystem::is_directory(aside, error)) aside += "_";  // nothing can take its place
    for (const char* part : PARTS) std::filesystem::rename(partOf(file, part), partOf(aside, part), error);
}

// A folder, or a pipe, on which SQLite would wait for ever.
bool isNoFile(const std::filesystem::path& path) {
    std::error_code error;
    return std::filesystem::exists(path, error) && !std::filesystem::is_regular_file(path, error);
}

// What the player may only read, such as a copy that somebody else has brought back, becomes his own. Where nothing lies
// yet, another program may begin a file at any moment, and a copy of that one must not take its place.
void makeWritable(const std::filesystem::path& path) {
    if (access(path.c_str(), W_OK) == 0 || errno == ENOENT) return;
    const Files folder(path.parent_path());
    const std::string name = path.filename().string();
    const auto content = folder.read(name);
    if (content && !folder.write(name, *content)) {
        throw SQLite::Exception("Nothing can be written to " + path.string(), SQLITE_READONLY);
    }
}

// A file says whether it has a write-ahead log or a journal. What lies there of the other kind was left by the file of which
// it has taken the place, such as a backup does, and SQLite would bring that one's changes in. It is read by way of SQLite,
// since the system takes all locks of this program from a file that it closes.
void dropForeignChanges(SQLite::Database& database) {
    constexpr int PLACE = 19, HAS_JOURNAL = 1, HAS_LOG = 2;
    sqlite3_file* file = nullptr;
    unsigned char kind = 0;
    sqlite3_file_control(database.getHandle(), "main", SQLITE_FCNTL_FILE_POINTER, static_cast<void*>(&file));
    if (!file->pMethods || file->pMethods->xRead(file, &kind, 1, PLACE) != SQLITE_OK) return;
    const char* const name = sqlite3_db_filename(database.getHandle(), "main");
    if (kind == HAS_JOURNAL) std::remove(sqlite3_filename_wal(name));
    if (kind == HAS_LOG) std::remove(sqlite3_filename_journal(name));
}

// Neither opening it nor reading its tables would notice a damaged page. They are checked in memory, since on the disk a
// read that fails would look the same.
void checkPages(SQLite::Database& database) {
    SQLite::Database copy(":memory:", SQLite::OPEN_READWRITE);
    const int result = SQLite::Backup(copy, database).executeStep();
    if (result != SQLITE_DONE) throw SQLite::Exception("The database is locked", result);
    if (copy.execAndGet("PRAGMA quick_check(1)").getString() != "ok") {
        throw SQLite::Exception("The database is damaged", SQLITE_CORRUPT);
    }
}

bool isDamage(const SQLite::Exception& error) {
    return error.getErrorCode() == SQLITE_CORRUPT || error.getErrorCode() == SQLITE_NOTADB;
}

Json read(const SQLite::Column& column) {
    if (column.isNull()) return nullptr;
    if (column.isInteger()) return column.getInt64();
    if (column.isFloat()) return column.getDouble();
    return column.getString();
}

// One that is left open, such as after a failure, would keep its tables locked and every transaction from ending.
struct Running {
    ~Running() { statement.tryReset(); }
    SQLite::Statement& statement;
};

}  // namespace

SqlDatabase::Transaction::Transaction(SqlDatabase& database)
    : _database(database), _isInside(sqlite3_get_autocommit(database._database->getHandle()) == 0) {
    database.checkTransaction();
    database._database->exec(_isInside ? "SAVEPOINT step" : database._begin);
    ++database._transactions;
}

// What can't be done was done already: on a full disk SQLite takes back everything by itself.
SqlDatabase::Transaction::~Transaction() {
    if (!_isOpen) return;
    --_database._transactions;
    _database._database->tryExec(_isInside ? "ROLLBACK TO step; RELEASE step" : "ROLLBACK");
}

void SqlDatabase::Transaction::release() {
    _database._database->exec(_isInside ? "RELEASE step" : "COMMIT");
    --_database._transactions;
    _isOpen = false;
}

SqlDatabase::SqlDatabase(const std::string& file, int millisecondsForALock)
    : _database(
          std::make_unique<SQLite::Database>(file, SQLite::OPEN_READWRITE | SQLite::OPEN_CREATE, millisecondsForALock)),
      _begin(millisecondsForALock > 0 ? "BEGIN IMMEDIATE" : "BEGIN") {
    dropForeignChanges(*_database);
    checkPages(*_database);
}

SqlDatabase::~SqlDatabase() = default;

std::unique_ptr<SqlDatabase> SqlDatabase::openOrRenew(const std::string& file, int millisecondsForALock) {
    for (const char* part : PARTS) {
        const auto path = partOf(file, part);
        isNoFile(path) ? putAside(path) : makeWritable(path);
    }
    try {
        return std::make_unique<SqlDatabase>(file, millisecondsForALock);
    } catch (const SQLite::Exception& failure) {
        if (!isDamage(failure)) throw;
    }
    putAside(file);
    return std::make_unique<SqlDatabase>(file, millisecondsForALock);
}

void SqlDatabase::useJournal() {
    _database->tryExec("PRAGMA journal_mode = TRUNCATE");  // a log that another program has open stays
    _database->exec("PRAGMA synchronous = FULL");
}

void SqlDatabase::shrink() {
    if (value("PRAGMA freelist_count").toInt() <= value("PRAGMA page_count").toInt() / 2) return;
    _database->tryExec("VACUUM");  // a full disk, or a program that has the file, lets it stay as it is
}

// The rest of a transaction that SQLite has taken back must not be kept without its beginning.
void SqlDatabase::checkTransaction() const {
    if (_transactions > 0 && sqlite3_get_autocommit(_database->getHandle()) != 0) {
        throw SQLite::Exception("The transaction was taken back", SQLITE_ABORT);
    }
}

SQLite::Statement& SqlDatabase::prepare(const std::string& text, const Json::Array& values) {
    checkTransaction();
    auto& statement = _statements[text];
    if (!statement) statement = std::make_unique<SQLite::Statement>(*_database, text);
    int place = 0;
    for (const Json& value : values) bind(*statement, ++place, value);
    return *statement;
}

void SqlDatabase::execute(const std::string& statements) {
    checkTransaction();
    _statements.clear();  // they know only the columns that there were
    _database->exec(statements);
}

int SqlDatabase::run(const std::string& text, const Json::Array& values) {
    return Running{prepare(text, values)}.statement.exec();
}

Json::Array SqlDatabase::rows(const std::string& query, const Json::Array& values) {
    const Running running{prepare(query, values)};
    SQLite::Statement& statement = running.statement;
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

Json SqlDatabase::row(const std::string& query, const Json::Array& values) {
    const Json::Array found = rows(query, values);
    return found.empty() ? Json() : found.front();
}

Json SqlDatabase::value(const std::string& query, const Json::Array& values) {
    const Json first = row(query, values);
    return first.isNull() ? Json() : first.members().front().second;
}

void SqlDatabase::addMissingColumns(const std::string& tables) {
    constexpr const char* COLUMNS = "SELECT name, type, dflt_value AS value FROM pragma_table_info(?)";
    SqlDatabase today(":memory:");
    today.execute(tables);
    Transaction transaction(*this);
    for (const Json& table : today.rows("SELECT name FROM sqlite_schema WHERE type = 'table'")) {
        const Json::Array have = rows(COLUMNS, {table["name"]});
        for (const Json& column : today.rows(COLUMNS, {table["name"]})) {
            const auto isIt = [&column](const Json& one) { return one["name"] == column["name"]; };
            if (have.empty() || std::ranges::any_of(have, isIt)) continue;
            const std::string value = column["value"].toText();
            execute("ALTER TABLE " + table["name"].toText() + " ADD COLUMN " + column["name"].toText() + " " +
                    column["type"].toText() + (value.empty() ? "" : " DEFAULT " + value));
        }
    }
    transaction.release();
}
