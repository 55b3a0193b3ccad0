/*
 * Runs the steps with which the game prepares its databases, on real files, and checks what they
 * report and what the tables hold afterwards. The tests play one start, change rows, tables or
 * files as an older game, a defect or a second program would, and start again. Closing ARDatabase
 * in between stands for leaving the game: files must not be replaced while it is open. Two
 * databases are involved, one with levels and progress and one with the queue of results, and
 * damage to one must not cost the other.
 */
#include "data/tables/DBInitializer.h"

#include <SQLiteCpp/Database.h>
#include <gtest/gtest.h>
#include <sys/stat.h>

#include "data/GameAPIErrorEvent.h"
#include "data/GameAPIEvent.h"
#include "data/SelfStatus.h"
#include "data/tables/CheckPoint.h"
#include "data/tables/DBErrorEvent.h"
#include "data/tables/Item.h"
#include "data/tables/Level.h"
#include "data/tables/Life.h"
#include "data/tables/Ranking.h"
#include "data/tables/Status.h"
#include "data/tables/Update.h"
#include "platform/data/Files.h"

namespace {

// Being an Owner, the fixture can register listeners under its own name, which the tests do for
// initializers they make themselves.
struct DBInitializerTest : testing::Test, Owner {
    // Some tests read, damage or replace the database files, so the tables have to be in files.
    DBInitializerTest() { ARDatabase::instance().keepInFiles(); }

    // As the start does it; what each step reported, in one text.
    std::string start(std::string_view player = "7") {
        std::string heard;
        // Takes a new initializer for one step, so the listeners of one step never hear another.
        // Success adds "ok ", failure adds the error code and a space, in the order in which they
        // come.
        const auto run = [&](auto step) {
            DBInitializer initializer;
            initializer.addEventListener(GameAPIEvent::COMPLETE, *this, [&](const Event&) { heard += "ok "; });
            initializer.addEventListener(GameAPIErrorEvent::ERROR, *this, [&](const Event& event) {
                heard += dynamic_cast<const GameAPIErrorEvent&>(event).errorCode() + " ";
            });
            step(initializer);
        };
        // The order matters: the tables come first, then the player, whose memid checkColumn
        // needs, then the check of the version and the filling. Four steps give three answers, so
        // "ok ok ok " is a start without any error.
        run([](auto& it) { it.createDB(); });
        SelfStatus& self = SelfStatus::getInstance(player);
        self.update();
        run([&](auto& it) { it.checkColumn(self.memid()); });
        run([](auto& it) { it.insertUpdateCheck(); });
        run([](auto& it) { it.insertInitalMetaData(); });
        return heard;
    }
    // The table name goes into the SQL as it is, so only literal names belong here.
    static int count(const char* table) {
        return ARDatabase::instance().open().value(std::string("SELECT count(*) FROM ") + table).toInt();
    }

    const Files& files = Files::player();
};

TEST_F(DBInitializerTest, MakesAndSeedsWhatANewPlayerNeeds) {
    EXPECT_EQ(start(), "ok ok ok ");
    EXPECT_EQ(count("levels"), 600);
    EXPECT_EQ(count("rankings"), 600);
    EXPECT_EQ(count("checkpoints"), 32);
    EXPECT_TRUE(DBInitializer::isFirstPlay());

    const auto first = Level::getCtx(0), last = Level::getCtx(599);
    EXPECT_TRUE(first->isOpened);
    EXPECT_EQ(first->prevMapID, 0);
    EXPECT_EQ(first->position.x, 1553);
    // Map ids run ahead of level ids: level 599 has map 631, which is 32 more, as many as there
    // are checkpoints. The last level still names a next map, but -1 as its next level.
    EXPECT_EQ(last->mapID, 631);
    EXPECT_EQ(last->nextMapID, 632);
    EXPECT_EQ(last->nextLevelID, -1);
    EXPECT_GE(CheckPoint::getCtx(0)->mapID, 25);
    // The name is stored and read back in its escaped form, not as decoded text.
    EXPECT_EQ(Item::getCtx(30003).name, "%u30E9%u30A4%u30D5%u6E80%u30BF%u30F3");
    EXPECT_EQ(Life::getCtx(SelfStatus::getInstance().memid()).life, 5);
    EXPECT_TRUE(Ranking::getCtx(3).collection.empty());
}

TEST_F(DBInitializerTest, KeepsProgressWhenTheGameBringsAnotherMap) {
    start();
    // Two kinds of values in one row: opened and max_star are the player's progress and must
    // survive, while the position belongs to the map and serves as a mark. As long as x is 1, the
    // map has not been filled in again.
    Level().update({{"level_id", 3}}, {{"opened", 1}, {"max_star", 2}, {"position", "1,2"}});
    Item().del({{"item_id", 10004}});
    ARDatabase::instance().close();
    EXPECT_EQ(start(), "ok ok ok ");
    EXPECT_EQ(Level::getCtx(3)->position.x, 1) << "the same version changes nothing";

    // An unknown version makes the next start fill in the game's data again, over the rows that
    // are there.
    Update().update({}, {{"json_version", "older"}});
    EXPECT_EQ(start(), "ok ok ok ");
    EXPECT_NE(Level::getCtx(3)->position.x, 1);
    EXPECT_TRUE(Level::getCtx(3)->isOpened);
    EXPECT_EQ(Level::getCtx(3)->maxStar, 2);
    // A second filling must not double the rankings, and it brings back the item deleted above.
    EXPECT_EQ(count("rankings"), 600);
    EXPECT_EQ(Item::getCtx(10004).price, 300);
}

TEST_F(DBInitializerTest, AFillingThatFailsLeavesAllAsItWasAndIsTriedAgain) {
    start();
    Update().update({}, {{"json_version", "older"}});
    Level().update({{"level_id", 3}}, {{"position", "1,2"}});
    // Without its table the filling of the items must fail. The mark in level 3 then shows whether
    // changes to the levels were kept in spite of that.
    ARDatabase::instance().open().execute("ALTER TABLE items RENAME TO lost");
    DBInitializer initializer;
    std::string heard;
    initializer.addEventListener(GameAPIEvent::COMPLETE, *this, [&](const Event&) { heard += "ok "; });
    initializer.addEventListener(GameAPIErrorEvent::ERROR, *this, [&](const Event& event) {
        heard += dynamic_cast<const GameAPIErrorEvent&>(event).errorCode() + " ";
    });
    initializer.addEventListener(DBErrorEvent::INSERT_FAILED, *this, [&](const Event& event) {
        const auto& error = dynamic_cast<const DBErrorEvent&>(event);
        heard += error.errorCode() + " " + error.message() + " ";
    });
    initializer.addEventListener(GameAPIEvent::EXECUTED, *this, [&](const Event&) { heard += "over"; });
    initializer.insertUpdateCheck();
    // The general error comes first with 401, then the detailed one with 444 and its text, and
    // EXECUTED closes the step. There is no "ok", so COMPLETE was not sent.
    EXPECT_EQ(heard, "401 444 アイテムデータの入れ込みに失敗しました over");
    EXPECT_EQ(Level::getCtx(3)->position.x, 1);

    // The failure must not have stored the new version, or this start would take the data for
    // current and leave the mark at 1.
    ARDatabase::instance().open().execute("ALTER TABLE lost RENAME TO items");
    EXPECT_EQ(start(), "ok ok ok ");
    EXPECT_NE(Level::getCtx(3)->position.x, 1);
}

TEST_F(DBInitializerTest, AddsColumnsThatAnOlderGameLacked) {
    start();
    const std::string memid = SelfStatus::getInstance().memid();
    SelfStatus::getInstance().setTotalStarsToLocal(12);
    SqlDatabase& database = ARDatabase::instance().open();
    // Dropping the columns gives the tables the shape of an older game. The 12 stars are set
    // before that, so afterwards they can't come from the dropped column itself.
    database.execute("ALTER TABLE users DROP COLUMN normal_total_stars; ALTER TABLE status DROP COLUMN skin_id;");
    DBInitializer().checkColumn(memid);
    EXPECT_EQ(SelfStatus::getInstance().fetch().normalTotalStars, 12);
    // A column that is added again gets its default for rows that already exist.
    EXPECT_EQ(Status::getCtx(memid).skinID, "default_skin");
}

TEST_F(DBInitializerTest, MakesADamagedDatabaseAnewAndKeepsTheOther) {
    start();
    ARDatabase::instance().open().run("INSERT INTO offlinequeues (task) VALUES ('a result')");
    // A high score is what makes isFirstPlay false, so it shows below whether the main database
    // survived.
    Level().update({{"level_id", 0}}, {{"high_score", 100}});
    ARDatabase::instance().close();

    const std::string queue = *files.read("treminoQueue.db");
    // The size stays the same and the first 5000 bytes, with SQLite's header, stay whole, so the
    // damage lies deeper in the file. The file must be longer than 5000 bytes for this.
    ASSERT_TRUE(files.write("treminoQueue.db", queue.substr(0, 5000) + std::string(queue.size() - 5000, 'x')));
    EXPECT_EQ(start(), "ok ok ok ");
    EXPECT_EQ(count("offlinequeues"), 0);
    EXPECT_TRUE(files.exists("treminoQueue.db.damaged"));
    EXPECT_FALSE(DBInitializer::isFirstPlay()) << "what was won is still there";

    ARDatabase::instance().open().run("INSERT INTO offlinequeues (task) VALUES ('a result')");
    ARDatabase::instance().close();
    // This time even the header is wrong, and it is the main database: the levels are made anew
    // and the queue has to keep its one row.
    ASSERT_TRUE(files.write("treminoMain.db", "no database"));
    EXPECT_EQ(start(), "ok ok ok ");
    EXPECT_TRUE(files.exists("treminoMain.db.damaged"));
    EXPECT_EQ(count("levels"), 600);
    EXPECT_EQ(count("offlinequeues"), 1) << "results that the server has not heard of are still sent";
}

TEST_F(DBInitializerTest, AFolderOrAPipeInPlaceOfADatabaseOrItsJournalGoesAside) {
    start();
    Level().update({{"level_id", 0}}, {{"high_score", 100}});
    ARDatabase::instance().close();
    std::filesystem::remove(files.folder() / "treminoMain.db-journal");
    ASSERT_TRUE(files.write("treminoMain.db-journal/file", "somebody's"));
    EXPECT_EQ(start(), "ok ok ok ");
    EXPECT_FALSE(DBInitializer::isFirstPlay()) << "the database itself was sound";
    ARDatabase::instance().close();
    // This remove would throw for a folder with a file in it, so it also shows that the folder has
    // left this place.
    std::filesystem::remove(files.folder() / "treminoMain.db-journal");
    // Reading from a pipe to which nobody writes can wait forever, so it has to be recognised by
    // its kind and not by its content.
    ASSERT_EQ(mkfifo((files.folder() / "treminoMain.db-journal").c_str(), 0600), 0);
    EXPECT_EQ(start(), "ok ok ok ");
    EXPECT_FALSE(DBInitializer::isFirstPlay());

    // The second time the name with .damaged is already taken, so the folder gets one more
    // underscore and the first one is not overwritten.
    for (int time = 0; time < 2; ++time) {
        ARDatabase::instance().close();
        std::filesystem::remove(files.folder() / "treminoMain.db");
        ASSERT_TRUE(files.write("treminoMain.db/file", "somebody's"));
        EXPECT_EQ(start(), "ok ok ok ");
        EXPECT_EQ(count("levels"), 600);
    }
    EXPECT_TRUE(files.exists("treminoMain.db.damaged/file"));
    EXPECT_TRUE(files.exists("treminoMain.db.damaged_/file"));
}

TEST_F(DBInitializerTest, TouchesNothingWhenTheDatabaseCannotBeOpened) {
    start();
    ARDatabase::instance().close();
    const std::string before = *files.read("treminoMain.db");
    {
        // The inner block closes this connection, and with it the lock, before the file is
        // compared.
        SQLite::Database other((files.folder() / "treminoMain.db").string(), SQLite::OPEN_READWRITE);
        other.exec("PRAGMA locking_mode = EXCLUSIVE; BEGIN EXCLUSIVE");  // a second game
        DBInitializer initializer;
        std::string code;
        initializer.addEventListener(GameAPIErrorEvent::ERROR, *this, [&](const Event& event) {
            code = dynamic_cast<const GameAPIErrorEvent&>(event).errorCode();
        });
        initializer.createDB();
        // A locked file is not a damaged one: the step reports 443 and neither changes the file
        // nor moves it aside.
        EXPECT_EQ(code, "443");
    }
    EXPECT_EQ(*files.read("treminoMain.db"), before);
    EXPECT_FALSE(files.exists("treminoMain.db.damaged"));
}

TEST_F(DBInitializerTest, TheFirstOfTwoGamesKeepsTheDatabases) {
    start();
    ARDatabase::instance().close();
    ARDatabase::instance().connect();  // and has not written yet
    // Connecting is enough to hold the file, even before anything is written, so a second opening
    // fails and the first can still write.
    EXPECT_THROW(SqlDatabase(files.folder() / "treminoMain.db"), SQLite::Exception);
    Level().update({{"level_id", 0}}, {{"high_score", 100}});
    EXPECT_FALSE(DBInitializer::isFirstPlay());
}

TEST_F(DBInitializerTest, EmptiesAllForAnotherPlayer) {
    start();
    EXPECT_TRUE(Status::checkMemid(SelfStatus::getInstance().memid()));
    EXPECT_FALSE(Status::checkMemid("somebody else"));
    // With true the tables of both databases are emptied, the queue included, so no result of one
    // player is left for the next. The following start fills the levels again.
    DBInitializer().createDB(true);
    for (const char* table : {"levels", "users", "status", "offlinequeues"}) EXPECT_EQ(count(table), 0) << table;
    EXPECT_EQ(start(), "ok ok ok ");
    EXPECT_EQ(count("levels"), 600);
}

}  // namespace
