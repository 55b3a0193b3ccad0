#include "data/tables/SqlDatabase.h"

#include <SQLiteCpp/Exception.h>
#include <gtest/gtest.h>

#include <functional>

#include "platform/data/Files.h"

namespace {

constexpr const char* ADD = "INSERT INTO rows VALUES ('kept')";
constexpr const char* ADD_MANY =
    "WITH RECURSIVE more(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM more WHERE n < 9999) INSERT INTO rows SELECT n "
    "FROM more";

struct SqlDatabaseTest : testing::Test {
    void whileAnotherProgram(const char* does, const std::function<void()>& work) const {
        SqlDatabase other(file);
        other.execute(does);
        work();
    }

    const std::string file = Files::player().folder() / "rows.db";
};

TEST_F(SqlDatabaseTest, WhatFollowsAFailureIsKept) {
    using Failure = std::function<void(SqlDatabase&)>;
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
             whileAnotherProgram("BEGIN; SELECT * FROM rows",
                                 [&] { EXPECT_THROW(transaction.release(), SQLite::Exception); });
         }},
        {"locked by a writer",
         [this](SqlDatabase& database) {
             whileAnotherProgram("BEGIN IMMEDIATE", [&] { EXPECT_THROW(database.run(ADD), SQLite::Exception); });
         }},
    };
    for (const auto& [name, fail] : failures) {
        Files::player().remove("rows.db");
        {
            SqlDatabase database(file);
            database.execute("PRAGMA synchronous = OFF; CREATE TABLE rows (value TEXT NOT NULL)");
            fail(database);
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
        EXPECT_THROW(database.run(ADD), SQLite::Exception);
        EXPECT_THROW(SqlDatabase::Transaction{database}, SQLite::Exception);
        EXPECT_THROW(whole.release(), SQLite::Exception);
    }
    EXPECT_EQ(database.value("SELECT count(*) FROM rows").toInt(), 0);
    database.run(ADD);
    EXPECT_EQ(database.value("SELECT count(*) FROM rows").toInt(), 1);
}

}  // namespace
