/*
 * Puts SqlDatabase through what can happen to a file on a player's disk: foreign ownership,
 * several programs at once, leftovers of a killed program, read errors, a full disk and locks. The
 * tests use real files and real SQLite connections, and a second connection in the same process
 * plays the other program. Somebody and BadDisk change the whole process while they exist and put
 * it back in their destructors, so their scopes decide what runs under them. Results are mostly
 * counted through a new connection, which sees only what was really committed.
 */
#include "data/tables/SqlDatabase.h"

#include <SQLiteCpp/Exception.h>
#include <gtest/gtest.h>
#include <sqlite3.h>
#include <unistd.h>

#include <filesystem>
#include <functional>
#include <latch>
#include <thread>

#include "platform/data/Files.h"

namespace {

constexpr const char* ADD = "INSERT INTO rows VALUES ('kept')";
// Adds 9999 rows in one statement, enough to outgrow a tiny page cache or a limit of three pages.
constexpr const char* ADD_MANY =
    "WITH RECURSIVE more(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM more WHERE n < 9999) INSERT INTO rows SELECT n "
    "FROM more";

// Somebody who may only read what belongs to others; tests may run as one to whom everything is open.
class Somebody {
public:
    // The folder is given away first, since that needs root. The third id, the saved one, stays 0,
    // which is what lets the destructor become root again. Without root nothing is changed.
    explicit Somebody(const std::filesystem::path& folder) {
        if (!_isRoot) return;
        EXPECT_EQ(chown(folder.c_str(), NOBODY, NOBODY), 0);
        EXPECT_EQ(setresuid(NOBODY, NOBODY, 0), 0);
    }
    ~Somebody() {
        if (_isRoot) EXPECT_EQ(setresuid(0, 0, 0), 0);
    }
    Somebody(const Somebody&) = delete;

private:
    static constexpr uid_t NOBODY = 65534;
    // Found out before the constructor's body changes the id, and kept, because getuid would
    // answer NOBODY in the destructor.
    const bool _isRoot = getuid() == 0;
};

// While it lasts, SQLite can read from the disk only so often. Then one try fails, or all that follow.
class BadDisk {
public:
    // So many reads succeed and the next one fails. With 2 the counter goes to 1 and 0 for two
    // good reads and to -1 for the failing one; from -2 on reads work again unless it is for good.
    BadDisk(int reads, bool isForGood) {
        left = reads;
        lasts = isForGood;
        // It depends on how SQLite was built which of the two it calls, so both are replaced.
        for (const char* call : {"pread", "pread64"}) {
            _disk->xSetSystemCall(_disk, call, reinterpret_cast<sqlite3_syscall_ptr>(readOrFail));
        }
    }
    // Without a name SQLite puts back its own functions for all system calls.
    ~BadDisk() { _disk->xSetSystemCall(_disk, nullptr, nullptr); }
    BadDisk(const BadDisk&) = delete;

    static bool hasFailed() { return left < 0; }

private:
    static ssize_t readOrFail(int file, void* bytes, std::size_t count, off_t from) {
        --left;
        if (left >= 0 || (left < -1 && !lasts)) return pread(file, bytes, count, from);
        errno = EIO;
        return -1;
    }

    // SQLite takes a plain function, which can't carry an object, so the state is static and only
    // one BadDisk may exist at a time.
    static inline int left = 0;
    static inline bool lasts = false;
    sqlite3_vfs* const _disk = sqlite3_vfs_find(nullptr);
};

struct SqlDatabaseTest : testing::Test {
    // The SQL should leave a transaction open, since its lock is what the work runs into. The lock
    // ends when the other connection is closed on return.
    void whileAnotherProgram(const char* does, const std::function<void()>& work) const {
        SqlDatabase other(file);
        other.execute(does);
        work();
    }

    const std::string file = Files::player().folder() / "rows.db";
};

TEST_F(SqlDatabaseTest, AFileOfSomebodyElseBecomesThePlayersOwn) {
    SqlDatabase(file).execute("CREATE TABLE rows (value TEXT); INSERT INTO rows VALUES ('kept')");
    std::filesystem::permissions(file, std::filesystem::perms(0444));
    // Declared before the database, so it is destroyed after it and the file is still closed as
    // the other user. The folder is his but the file can only be read, so writing needs a copy
    // that takes its place.
    const Somebody player(Files::player().folder());
    const auto database = SqlDatabase::openOrRenew(file);
    database->run(ADD);
    EXPECT_EQ(database->value("SELECT count(*) FROM rows").toInt(), 2);
}

TEST_F(SqlDatabaseTest, AllWhoOpenANewFileAtTheSameMomentShareIt) {
    constexpr int ROUNDS = 10, PROGRAMS = 8, WAIT = 10'000;
    for (int round = 0; round < ROUNDS; ++round) {
        const std::string name = file + std::to_string(round);
        // Holds the threads until the last one is there, so that they meet a file that doesn't
        // exist yet.
        std::latch start(PROGRAMS);
        std::vector<std::jthread> programs;
        for (int i = 0; i < PROGRAMS; ++i) {
            programs.emplace_back([&] {
                start.arrive_and_wait();
                const auto database = SqlDatabase::openOrRenew(name, WAIT);
                database->useJournal();
                // Making the table and adding the row go together. If somebody replaced the file
                // after another had opened it, that row would be lost and the count would fall
                // below 8.
                SqlDatabase::Transaction transaction(*database);
                database->execute("CREATE TABLE IF NOT EXISTS rows (value TEXT)");
                database->run(ADD);
                transaction.release();
            });
        }
        // Destroying a jthread waits for its end, so the rows are counted after the last commit.
        programs.clear();
        EXPECT_EQ(SqlDatabase(name).value("SELECT count(*) FROM rows").toInt(), PROGRAMS);
    }
}

// Somebody copies a backup over the files of a program that was killed, or only starts it again.
TEST_F(SqlDatabaseTest, OnlyItsOwnLogOrJournalIsBroughtIntoAFile) {
    using std::filesystem::copy_options;
    const std::filesystem::path folder = Files::player().folder();
    const std::string log = "PRAGMA journal_mode = WAL; ", journal = "PRAGMA journal_mode = TRUNCATE; ",
                      rows = "CREATE TABLE rows (value TEXT); INSERT INTO rows VALUES ('kept'); ",
                      others = "CREATE TABLE rows (value TEXT); CREATE TABLE others (value TEXT); ",
                      midst = std::string("PRAGMA cache_size = 1; BEGIN; ") + ADD_MANY;
    // The first three cases put a backup over the files of the killed program, whose log or
    // journal must then be ignored. The last two have no backup: there the log holds the row and
    // must be read, and the journal must take back the unfinished rows.
    for (const auto& [killed, backup] : {std::pair{log + others, journal + rows},
                                         {journal + others + midst, log + rows},
                                         {journal + others + midst, journal + rows},
                                         {log + rows, ""},
                                         {journal + rows + midst, ""}}) {
        for (const char* name : {"killed", "backup", "now"}) {
            std::filesystem::remove_all(folder / name);
            std::filesystem::create_directory(folder / name);
        }
        if (!backup.empty()) SqlDatabase(folder / "backup/rows.db").execute(backup);
        // Still open while its files are copied, because closing it would clear away the log or
        // the journal, which a killed program leaves behind.
        SqlDatabase program(folder / "killed/rows.db");
        program.execute(killed);
        // The backup comes second and overwrites files of the same name. What it lacks stays
        // behind from the killed program.
        for (const char* from : {"killed", "backup"}) {
            std::filesystem::copy(folder / from, folder / "now",
                                  copy_options::recursive | copy_options::overwrite_existing);
        }
        const auto database = SqlDatabase::openOrRenew(folder / "now/rows.db");
        EXPECT_EQ(database->rows("SELECT * FROM rows").size(), 1u) << killed << backup;
        // A second entry would be the table "others", brought in from the wrong log or journal.
        EXPECT_EQ(database->rows("SELECT * FROM sqlite_schema").size(), 1u) << killed << backup;
    }
}

TEST_F(SqlDatabaseTest, ADiskThatCannotBeReadCostsNothing) {
    SqlDatabase(file).execute("CREATE TABLE rows (value TEXT); INSERT INTO rows VALUES ('kept')");
    for (const bool isForGood : {false, true}) {
        bool hasFailed = true;
        // Moves the failure one read further each time, until an opening gets by with the reads it
        // is given and nothing fails any more.
        for (int reads = 0; hasFailed; ++reads) {
            {
                const BadDisk disk(reads, isForGood);
                try {
                    SqlDatabase::openOrRenew(file);
                } catch (const SQLite::Exception&) {
                    // Which the player is told.
                }
                // Opening may throw or succeed, both are fine; what counts is the check after this
                // block, when the disk works again.
                hasFailed = BadDisk::hasFailed();
            }
            ASSERT_EQ(SqlDatabase(file).value("SELECT value FROM rows").toText(), "kept") << "after read " << reads;
        }
    }
}

TEST_F(SqlDatabaseTest, WhatFollowsAFailureIsKept) {
    using Failure = std::function<void(SqlDatabase&)>;
    // Each entry fails in its own way and must leave neither rows nor an open transaction behind.
    const std::pair<const char*, Failure> failures[] = {
        {"taken back",
         [](SqlDatabase& database) {
             const SqlDatabase::Transaction transaction(database);
             database.run(ADD);
         }},
        {"taken back inside another",
         [](SqlDatabase& database) {
             SqlDatabase::Transaction whole(database);
             { const SqlDatabase::Transaction transaction(database), inner(database); }
             whole.release();
         }},
        {"full disk",
         [](SqlDatabase& database) {
             // The schema and the table take a page each, so one is left, far too little for 9999
             // rows. The limit belongs to the connection and has to be raised again for the rows
             // that follow.
             database.execute("PRAGMA max_page_count = 3");
             const auto write = [&database] {
                 SqlDatabase::Transaction transaction(database);
                 database.run(ADD_MANY);
                 transaction.release();
             };
             EXPECT_THROW(write(), SQLite::Exception);
             database.execute("PRAGMA max_page_count = 1000000");
         }},
        {"locked by a reader",
         [this](SqlDatabase& database) {
             SqlDatabase::Transaction transaction(database);
             database.run(ADD);
             // A reader doesn't hinder the insert, but the commit needs the file for itself. So it
             // is the release that throws, and the row is taken back with the transaction.
             whileAnotherProgram("BEGIN; SELECT * FROM rows",
                                 [&] { EXPECT_THROW(transaction.release(), SQLite::Exception); });
         }},
        {"locked by a writer",
         [this](SqlDatabase& database) {
             // Here the other one holds the right to write, so the insert itself fails, outside of
             // any transaction.
             whileAnotherProgram("BEGIN IMMEDIATE", [&] { EXPECT_THROW(database.run(ADD), SQLite::Exception); });
         }},
    };
    for (const auto& [name, fail] : failures) {
        Files::player().remove("rows.db");
        {
            SqlDatabase database(file);
            database.execute("PRAGMA synchronous = OFF; CREATE TABLE rows (value TEXT NOT NULL)");
            fail(database);
            // Two rows in each of four rounds, one inside a transaction and one outside, make 8.
            // If the failure had left a transaction open, they would be lost when the connection
            // closes.
            for (int i = 0; i < 4; ++i) {
                SqlDatabase::Transaction transaction(database);
                database.run(ADD);
                transaction.release();
                database.run(ADD);
            }
        }
        EXPECT_EQ(SqlDatabase(file).value("SELECT count(*) FROM rows").toInt(), 8) << name;
    }
}

TEST_F(SqlDatabaseTest, TheRestOfATransactionIsNotKeptWithoutItsBeginning) {
    SqlDatabase database(file);
    database.execute("CREATE TABLE rows (value TEXT); PRAGMA max_page_count = 3");
    {
        SqlDatabase::Transaction whole(database);
        database.run(ADD);
        EXPECT_THROW(database.run(ADD_MANY), SQLite::Exception) << "for which SQLite takes back all";
        // SQLite has already ended the transaction by itself, so this row would be committed
        // alone. It is refused, as are a nested transaction and the release, until the outer
        // object is gone.
        EXPECT_THROW(database.run(ADD), SQLite::Exception);
        EXPECT_THROW(SqlDatabase::Transaction{database}, SQLite::Exception);
        EXPECT_THROW(whole.release(), SQLite::Exception);
    }
    EXPECT_EQ(database.value("SELECT count(*) FROM rows").toInt(), 0);
    database.run(ADD);
    EXPECT_EQ(database.value("SELECT count(*) FROM rows").toInt(), 1);
}

}  // namespace
