/*
 * Takes away a database of the client or the tables of the server between two starts, and checks
 * that both sides agree again afterwards. The fixture begins with four wins and one grant of
 * coins, all sent while the server answers. A test then calls end(), which also closes the
 * database, loses something, starts again and compares both sides in expectAgreement().
 */
#include "GameTest.h"
#include "api/ItemAPI.h"
#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "data/CoreConfig.h"
#include "data/ItemID.h"
#include "data/PlayerProgress.h"
#include "data/SelfStatus.h"
#include "data/tables/Item.h"
#include "data/tables/Level.h"
#include "net/TaskQueue.h"
#include "platform/data/Escape.h"
#include "platform/data/Files.h"
#include "platform/flow/Clock.h"

namespace {

// Between two starts one side forgets the player, and the other one still knows him.
struct LostFilesTest : GameTest {
    static constexpr int LEVELS = 4, SCORE = 1000;

    LostFilesTest() {
        ARDatabase::instance().keepInFiles();
        start();
        ItemAPI::getInstance().grantItem(ItemID::MONEY_COIN);
        for (int level = 0; level < LEVELS; ++level) win(level);
    }

    // Hides the end() of GameTest, which is not virtual. The database is closed after the game has
    // gone, so that lose() removes a file that is no longer open.
    void end() {
        GameTest::end();
        ARDatabase::instance().close();
    }
    static void lose(std::string_view database) {
        std::filesystem::remove(Files::player().folder() / (std::string(database) + ".db"));
    }
    static void win(int level, int score = SCORE) {
        const auto result = std::make_shared<LevelResultContext>();
        result->levelID = level;
        result->getStar = 2;
        result->score = score;
        result->status = LevelResultType::CLEAR;
        result->startTime = result->endTime = Clock::instance().sinceEpoch();
        LevelAPI::getInstance().registerResult(result);
        wait(5);
    }
    int there(const std::string& query) { return server.server.database().value(query).toInt(); }
    void expectAgreement(int levels) {
        wait(5);  // nor does what is still sent count twice
        // Levels count from 0, so five won levels make level 4 the last cleared one.
        EXPECT_EQ(PlayerProgress().getNormalCleardLevel(), levels - 1);
        EXPECT_EQ(SelfStatus::getInstance().fetch().totalScore, levels * SCORE);
        EXPECT_EQ(SelfStatus::getInstance().fetch().totalStars, levels * 2);
        // The single grant in the constructor makes 3 coins; a grant that was sent twice would
        // show here and in the server's table.
        EXPECT_EQ(Item::getCtx(ItemID::MONEY_COIN).totalCount, 3U);
        for (int level = 0; level < levels; ++level) EXPECT_EQ(Level::getCtx(level)->highScore, SCORE) << level;
        EXPECT_EQ(there("SELECT count(*) FROM levels WHERE high_score = 1000"), levels);
        EXPECT_EQ(there("SELECT value FROM players WHERE name = 'total_score'"), levels * SCORE);
        EXPECT_EQ(there("SELECT count FROM items WHERE item = 10001"), 3);
        EXPECT_EQ(TaskQueue::getTaskNum(), 0);
    }
};

TEST_F(LostFilesTest, WhoHasLostHisDatabaseGetsAllBackWithWhatWaitedInTheQueue) {
    // With the server off, the fifth win (level 4) stays in the queue, whose file survives the
    // loss of the main database.
    server.setOff(true);
    win(LEVELS);
    end();
    server.setOff(false);
    lose(CoreConfig::DB_NAME);
    start();
    expectAgreement(LEVELS + 1);
}

TEST_F(LostFilesTest, ANewComputerGoesOnWhereItsFirstStartHasEnded) {
    // Refuses one request, once, so that the first start after the loss ends with a part missing.
    // The second start has to fetch that part without counting the others again.
    for (const char* path : {"/map/eachstage", "/item/getitem", "/member/getmember"}) {
        SCOPED_TRACE(path);
        end();
        lose(CoreConfig::DB_NAME);
        server.server.misbehave({.kind = Fault::Kind::REFUSED, .path = path, .times = 1, .text = "errors.none"});
        start();
        end();
        start();
        expectAgreement(LEVELS);
    }
}

TEST_F(LostFilesTest, WhoPlaysBeforeHisLevelsHaveComeKeepsTheBetterResult) {
    end();
    lose(CoreConfig::DB_NAME);
    server.server.misbehave(
        {.kind = Fault::Kind::REFUSED, .path = "/map/eachstage", .times = 1, .text = "errors.none"});
    start();
    // Worth 500, while the server still holds 1000 for this level from the constructor. The older
    // result has to win when the levels come with the next start.
    win(0, SCORE / 2);
    end();
    start();
    EXPECT_EQ(Level::getCtx(0)->highScore, SCORE);
}

TEST_F(LostFilesTest, AServerThatHasForgottenThePlayerIsToldAgain) {
    end();
    // The items are left alone, so the 3 coins expected afterwards also show that they are not
    // added a second time.
    for (const char* table : {"players", "sessions", "levels", "plays"}) {
        server.server.database().run(std::string("DELETE FROM ") + table);
    }
    start();
    expectAgreement(LEVELS);
}

TEST_F(LostFilesTest, AWinThatWasLostWithTheQueueReachesTheServer) {
    server.setOff(true);
    win(LEVELS);
    end();
    server.setOff(false);
    // The fifth win was not sent and its queue is gone, so the main database is the one place that
    // still knows of it.
    lose(CoreConfig::DB_QUEUE_NAME);
    start();
    expectAgreement(LEVELS + 1);
}

TEST_F(LostFilesTest, LivesComeBackToWhoSetsHisClockRightDuringTheGame) {
    const auto setClock = [](int minutes) {
        Clock::instance().setSinceEpoch(Clock::instance().sinceEpoch() + minutes * 60'000);
        RunLoop::instance().dispatchEventWith(RunLoop::ACTIVATE);
        wait(2);
    };
    LifeAPI::getInstance().setLife(1);
    wait(2);
    setClock(-24 * 60);
    // The clock is now 1440 - 20 = 1420 minutes behind the time at which the life was set. One
    // life comes back all the same, so the wait has to count from the clock as it was set back.
    setClock(20);
    EXPECT_EQ(LifeAPI::getInstance().getLife(), 2);
}

}  // namespace
