/*
 * Checks that what the player does reaches the server once, even if the server is off, refuses, or
 * loses its answer. Results, checkpoints and item uses go out as tasks; those that can't be
 * delivered wait in TaskQueue until fromByOffline() sends them again. The tests switch the server
 * off and on, let time pass in the run loop and compare the queue with the rows on the server.
 * QueueOnDiskTest repeats this with the queue in a file and counts, or refuses, the transactions
 * that write to it.
 */
#include "net/TaskQueue.h"

#include <gtest/gtest.h>
#include <sqlite3.h>

#include <utility>

#include "api/CallAPI.h"
#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "data/GameAPIEvent.h"
#include "data/ItemID.h"
#include "data/LevelRegisterdContext.h"
#include "data/MapType.h"
#include "data/PlayerProgress.h"
#include "data/tables/CheckPoint.h"
#include "data/tables/DBInitializer.h"
#include "data/tables/Item.h"
#include "data/tables/Level.h"
#include "data/tables/OffLineQueue.h"
#include "net/OpenCheckPointTask.h"
#include "net/RegisterScoreTask.h"
#include "net/TaskEvent.h"
#include "net/UseItemTask.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"
#include "player/TestServer.h"

namespace {

struct TaskQueueTest : testing::Test, Owner {
    // Registers a cleared level with the least a result needs. accepted goes up when the callback
    // given to registerResult() is called.
    void play(int level, int score = 1000, bool isHard = false) {
        auto result = std::make_shared<LevelResultContext>();
        result->levelID = level;
        result->isExtraStageMode = isHard;
        result->status = LevelResultType::CLEAR;
        result->score = score;
        result->getStar = 1;
        result->startTime = Clock::instance().sinceEpoch();
        result->endTime = result->startTime + 1;
        LevelAPI::getInstance().registerResult(result, [this] { ++accepted; });
    }
    static void wait(int seconds = 5) { RunLoop::instance().advanceMilliseconds(seconds * 1000); }
    // A minute is long enough for the retries of a task to run out, so afterwards a task has
    // either been delivered or is waiting again.
    void replay() {
        TaskQueue::getInstance().fromByOffline();
        wait(60);
    }
    Json::Array levelsOnServer() { return server.server.database().rows("SELECT * FROM plays ORDER BY start_time"); }

    TestServer server;
    int accepted = 0;
};

TEST_F(TaskQueueTest, SendsEachResultOnceHoweverLongTheServerIsOff) {
    play(0);
    wait();
    EXPECT_EQ(accepted, 1);
    EXPECT_EQ(TaskQueue::getTaskNum(), 0);

    server.setOff(true);
    // Each result gets a minute, so its retries are over and it lies in the queue before the next
    // one is played.
    for (int level = 1; level <= 10; ++level) {
        play(level);
        wait(60);
    }
    EXPECT_EQ(TaskQueue::getTaskNum(), 10);
    // Ten failures counted from -1 make 9.
    EXPECT_EQ(PlayerProgress().getRegisterScoreFailed(), 9) << "it begins below 0";
    EXPECT_EQ(Level::getCtx(10)->highScore, 1000) << "what is won counts at once";
    // With the server still off, a replay must fail without dropping anything from the queue.
    replay();
    EXPECT_EQ(TaskQueue::getTaskNum(), 10);

    server.setOff(false);
    // For three requests the server stores the play but its answer breaks off, so these are sent
    // again. The 11 rows, level 0 and the ten that waited, show that a repeated play isn't stored
    // twice.
    server.server.misbehave(
        {.kind = Fault::Kind::CUT_SHORT, .path = "/game/registgame", .times = 3});  // heard, but not answered
    replay();
    replay();
    EXPECT_EQ(TaskQueue::getTaskNum(), 0);
    EXPECT_EQ(levelsOnServer().size(), 11U);
    // The callback belongs to the first sending: a result delivered by a replay doesn't call it.
    EXPECT_EQ(accepted, 1);
}

TEST_F(TaskQueueTest, ReplaysTheNewestFirstAndWhatIsOnItsWayNotAtAll) {
    server.setOff(true);
    for (const int level : {1, 2}) {
        play(level);
        wait(60);
    }
    server.setOff(false);
    server.server.misbehave({.kind = Fault::Kind::SLOW, .path = "/game/registgame", .number = 500});
    play(3);
    // The second call finds these tasks already under way and must leave them alone. The server is
    // asked 3 times in all, once for each result.
    TaskQueue::getInstance().fromByOffline();
    TaskQueue::getInstance().fromByOffline();
    RunLoop::instance().advanceMilliseconds(400);  // all but the oldest are on their way
    EXPECT_EQ(server.server.database().value("SELECT count(*) FROM plays WHERE stage = 1").toInt(), 0);
    wait();
    EXPECT_EQ(levelsOnServer().size(), 3U);
    EXPECT_EQ(server.server.asked("/game/registgame"), 3);
    EXPECT_EQ(TaskQueue::getTaskNum(), 0);
}

TEST_F(TaskQueueTest, TellsAHardStageAsTextOnceItHasWaited) {
    server.setOff(true);
    play(3, 1000, true);
    // The row is there right after play(), before any retry is over. Hard level 3 is told as
    // 100003, and as text instead of a number.
    EXPECT_EQ(OffLineQueue::contextOf(OffLineQueue().findone())["stage"], Json("100003"));
}

TEST_F(TaskQueueTest, KeepsWhatTheServerRefuses) {
    server.server.misbehave(
        {.kind = Fault::Kind::REFUSED, .path = "/game/registgame", .times = 1, .text = "errors.none"});
    play(4);
    wait();
    EXPECT_EQ(TaskQueue::getTaskNum(), 1);
    EXPECT_EQ(server.server.asked("/game/registgame"), 1) << "a refusal is not tried again at once";
    // The refusal was for one request, so the result that was kept goes through now.
    replay();
    EXPECT_EQ(TaskQueue::getTaskNum(), 0);
}

TEST_F(TaskQueueTest, OpensACheckpointWithAndWithoutTheServer) {
    // Tells whether the outcome was made up locally: false for checkpoint 0, which the server
    // answers, and true for 1 while it's off.
    const auto open = [](int id) {
        const auto call = std::make_shared<CallAPI>(
            LevelAPI::getInstance(), [id] { LevelAPI::getInstance().openCheckPoint(id, OpenType::STAR); });
        call->execute();
        wait(60);
        EXPECT_TRUE(call->isCompleted());
        return call->completeEvent() && call->completeEvent()->fromLocal();
    };
    EXPECT_FALSE(open(0));
    server.setOff(true);
    EXPECT_TRUE(open(1));
    for (const int id : {0, 1}) {
        const auto checkPoint = CheckPoint::getCtx(id);
        EXPECT_TRUE(checkPoint->isOpened);
        EXPECT_TRUE(MapPoints::getFromMapID(checkPoint->nextMapID)->isOpened) << "the level behind it";
    }
    // Checkpoint 0 was settled with the server directly, so just the one opened without it waits.
    EXPECT_EQ(TaskQueue::getTaskNum(), 1);
    server.setOff(false);
    replay();
    EXPECT_EQ(TaskQueue::getTaskNum(), 0);
    EXPECT_TRUE(CheckPoint::getCtx(1)->isSynced);
}

TEST_F(TaskQueueTest, TellsHowTheSendingGoes) {
    // Joins the names of the events in the order they come, so a missing, extra or misplaced one
    // shows in the text.
    const auto told = [this](const std::shared_ptr<BaseTask>& task) {
        std::string all;
        for (const EventType type : {TaskEvent::START, TaskEvent::RETRY, TaskEvent::FAILD}) {
            task->addEventListener(type, *this, [&all](const Event& event) { all += event.type().name() + " "; });
        }
        task->execute();
        wait(60);
        return all;
    };
    const auto result = std::make_shared<LevelResultContext>();
    EXPECT_EQ(told(make<RegisterScoreTask>(result)), "start ");
    server.setOff(true);
    // The tasks differ here: a score is tried again three times, a checkpoint too but without a
    // start event, and an item use fails at once with no retry.
    EXPECT_EQ(told(make<RegisterScoreTask>(result)), "start retry retry retry faild ");
    EXPECT_EQ(told(make<OpenCheckPointTask>(1, OpenType::STAR)), "retry retry retry faild ");
    EXPECT_EQ(told(make<UseItemTask>(ItemContext(ItemID::LIFE_COIN, 1))), "start faild ");
}

TEST_F(TaskQueueTest, SendsAResultWhoseOutcomeStartsSomethingElse) {
    LevelAPI& api = LevelAPI::getInstance();
    bool isFirst = true;
    const int listener = api.addEventListener(GameAPIEvent::COMPLETE, *this, [&](const Event&) {
        // getHighScore() may complete on the same API and come back to this listener, so the flag
        // is cleared before the call to keep it from starting itself again.
        if (std::exchange(isFirst, false)) api.getHighScore(1);
    });
    play(1);
    wait();
    // The API outlives this test, and the listener refers to a local variable.
    api.removeEventListener(listener);
    EXPECT_EQ(levelsOnServer().size(), 1U);
}

TEST_F(TaskQueueTest, CountsAnItemUseOnce) {
    // Gives the error code, which is empty when the use succeeded.
    const auto use = [](int count) {
        LifeAPI& lives = LifeAPI::getInstance();
        const auto call = std::make_shared<CallAPI>(lives, [&] { lives.useCoins(count); });
        call->execute();
        wait(60);
        return call->errorCode();
    };
    wait();
    // The 9 coins are entered on both sides, so the counts agree before the first use.
    server.server.database().run("INSERT INTO items VALUES ('player.velmoran:1000001', 10005, 9)");
    Item::setTotalCount(ItemID::LIFE_COIN, 9);
    EXPECT_EQ(use(2), "");
    EXPECT_EQ(Item::getCtx(ItemID::LIFE_COIN).totalCount, 7U);

    // The server hears it, and the answer is lost.
    server.server.misbehave({.kind = Fault::Kind::CUT_SHORT, .path = "/item/useitem", .times = 1});
    EXPECT_EQ(use(3), "");
    EXPECT_EQ(Item::getCtx(ItemID::LIFE_COIN).totalCount, 4U);
    // The use of 3 is sent again and recognised: the count stays 4 and doesn't fall to 1.
    replay();
    EXPECT_EQ(Item::getCtx(ItemID::LIFE_COIN).totalCount, 4U);
    EXPECT_EQ(TaskQueue::getTaskNum(), 0);

    server.server.misbehave({.kind = Fault::Kind::REFUSED, .path = "/item/useitem", .times = 1, .text = "errors.none"});
    // Unlike a refused result, a refused use isn't kept for later: the coin stays and the queue is
    // empty.
    EXPECT_EQ(use(1), "503");
    EXPECT_EQ(Item::getCtx(ItemID::LIFE_COIN).totalCount, 4U);
    EXPECT_EQ(TaskQueue::getTaskNum(), 0);

    // Neither answer says how many are left, so the client counts for itself: 4 less one for each
    // of the two uses makes 2.
    for (const char* answer : {"{}", R"({"item_id":10005})"}) {
        server.server.misbehave({.kind = Fault::Kind::DATA, .path = "/item/useitem", .times = 1, .text = answer});
        EXPECT_EQ(use(1), "");
    }
    EXPECT_EQ(Item::getCtx(ItemID::LIFE_COIN).totalCount, 2U) << "an answer that doesn't tell how many are left";
}

// The queue lies on the disk, and SQLite tells of each transaction that changes its file.
struct QueueOnDiskTest : TaskQueueTest {
    QueueOnDiskTest() {
        // SQLite calls listen() for connections opened from now on, so this must come before
        // startAgain() opens the database anew.
        sqlite3_auto_extension(reinterpret_cast<void (*)()>(&listen));
        ARDatabase::instance().keepInFiles();
        startAgain();
    }
    ~QueueOnDiskTest() override {
        // The connection is closed while its hook is still wanted; then the registration goes, so
        // that databases opened by later tests aren't watched.
        ARDatabase::instance().close();
        sqlite3_reset_auto_extension();
    }

    // Anything but SQLITE_OK would make the opening of the database fail. The connection is handed
    // on as the hook's argument because committing() has to ask it about its state.
    static int listen(sqlite3* database, char**, const void*) {
        sqlite3_commit_hook(database, &committing, database);
        return SQLITE_OK;
    }
    // The hook runs for commits on the whole connection, so those that don't write to the queue's
    // schema are let through uncounted. A result other than 0 turns the commit into a rollback,
    // which plays the part of a full disk; such an attempt is counted too.
    static int committing(void* database) {
        if (sqlite3_txn_state(static_cast<sqlite3*>(database), "treminoQueue") != SQLITE_TXN_WRITE) return 0;
        ++transactions;
        return isDiskFull ? 1 : 0;
    }

    // Closing and reopening stands for a new run of the game: what was known in memory alone is
    // gone, and the file remains.
    static void startAgain() {
        ARDatabase::instance().close();
        ASSERT_TRUE(DBInitializer::makeReady());
    }
    static int rowsOnDisk() {
        return ARDatabase::instance().open().value("SELECT count(*) FROM offlinequeues").toInt();
    }

    // SQLite calls plain functions that know no fixture, so both are static. They keep their
    // values from one test to the next, and a test has to reset what it uses.
    static inline int transactions = 0;
    static inline bool isDiskFull = false;
};

TEST_F(QueueOnDiskTest, SendsAThousandResultsInTwentyTransactions) {
    constexpr int RESULTS = 1000;
    server.setOff(true);
    // One transaction around all the plays spares a commit for each of them while the queue is
    // filled. It must be over before the replay is measured.
    ARModel::Transaction together;
    for (int i = 0; i < RESULTS; ++i) {
        // Levels run from 0 to 599 and then from 0 to 399 again, so 400 of them are played twice
        // and both plays must arrive.
        play(i % 600);
        RunLoop::instance().advanceMilliseconds(1);
    }
    together.release();
    wait(60);
    ASSERT_EQ(TaskQueue::getTaskNum(), RESULTS);
    server.setOff(false);
    transactions = 0;
    replay();
    EXPECT_EQ(TaskQueue::getTaskNum(), 0);
    EXPECT_EQ(rowsOnDisk(), 0);
    EXPECT_EQ(levelsOnServer().size(), 1000U);
    // Taking out 1000 rows in at most 20 transactions means 50 or more at a time on average.
    EXPECT_LE(transactions, 20);
}

TEST_F(QueueOnDiskTest, CountsAsSentWhatStillLiesThere) {
    const auto asked = [this] { return server.server.asked("/game/registgame"); };
    server.setOff(true);
    play(0);
    wait(60);
    server.setOff(false);
    // The server can be reached but the row can't be taken out. The first replay sends the result,
    // and the second must remember that and not send it again, though the row still lies there.
    isDiskFull = true;
    for (int i = 0; i < 2; ++i) replay();
    isDiskFull = false;
    EXPECT_EQ(TaskQueue::getTaskNum(), 0);
    EXPECT_EQ(rowsOnDisk(), 1);
    EXPECT_EQ(asked(), 1) << "nothing is sent again because it can't be taken out";

    startAgain();
    EXPECT_EQ(TaskQueue::getTaskNum(), 1) << "only the run that sent it knows";
    // The new run finds the row and sends it a second time; the server knows the play already and
    // still has one row.
    replay();
    EXPECT_EQ(asked(), 2);
    EXPECT_EQ(levelsOnServer().size(), 1U);
    EXPECT_EQ(rowsOnDisk(), 0);

    transactions = 0;
    play(1);
    wait();
    // Writing the row takes one transaction. Taking it out is put off and joins the next one, so
    // the file still holds a row that is already done.
    EXPECT_EQ(transactions, 1) << "that it was accepted waits for the next one";
    server.setOff(true);
    play(2);
    // The write for level 2 also takes out the row of level 1, which leaves 1 instead of 2. If the
    // number is reused, the note that the old one was sent must not cling to the new result, or it
    // would never go out.
    EXPECT_EQ(rowsOnDisk(), 1) << "the new result may get the number of the old one";
    EXPECT_EQ(TaskQueue::getTaskNum(), 1);
}

}  // namespace
