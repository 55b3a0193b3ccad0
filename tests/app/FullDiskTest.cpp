/*
 * Wins are registered against a database in files while a FullDisk object takes the room away, and
 * the tests compare what the player is told, what the client keeps and what the server knows. The
 * fixture opens the tables first; play() then sends one win through Client::ask and gives back the
 * error code, which is empty on success. A FullDisk works for as long as its scope, so what stands
 * after the closing brace runs with room again. Closing and reopening the database tells what has
 * really reached the files.
 */
#include "../FullDisk.h"

#include <SQLiteCpp/Exception.h>
#include <gtest/gtest.h>

#include "api/Client.h"
#include "api/LevelAPI.h"
#include "app/Velmoran.h"
#include "data/PlayerProgress.h"
#include "data/SelfStatus.h"
#include "data/tables/DBInitializer.h"
#include "data/tables/Level.h"
#include "media/texts/SystemDialogs.h"
#include "net/ServerDialogs.h"
#include "platform/data/Files.h"
#include "platform/flow/Clock.h"
#include "platform/window/AlertDialogs.h"

namespace {

struct FullDiskTest : testing::Test, Owner {
    FullDiskTest() {
        // Comes before makeReady(), so that the tables lie in files, where a full disk can refuse
        // a write.
        ARDatabase::instance().keepInFiles();
        EXPECT_TRUE(DBInitializer::makeReady());
    }

    std::string play(int level, std::function<void()> accepted = {}) {
        auto result = std::make_shared<LevelResultContext>();
        result->levelID = level;
        result->status = LevelResultType::CLEAR;
        result->score = 1000;
        result->getStar = 2;
        result->startTime = Clock::instance().sinceEpoch();
        result->endTime = result->startTime + 1;
        LevelAPI& api = LevelAPI::getInstance();
        return Client::ask(api, [&] { api.registerResult(result, accepted); })->errorCode();
    }
    static int stars() { return SelfStatus::getInstance().fetch().totalStars; }

    TestServer server;
};

TEST_F(FullDiskTest, APlayerIsToldAndLosesNothingThatHeHad) {
    EXPECT_EQ(play(0), "");
    // Declared outside the block, because the acceptance is looked at after the disk has room
    // again and the run loop has moved on.
    bool isAccepted = false;
    {
        const FullDisk disk;
        EXPECT_EQ(play(1, [&isAccepted] { isAccepted = true; }), "401");
        ASSERT_TRUE(AlertDialogs::instance().current());
        EXPECT_EQ(AlertDialogs::instance().current()->message, StringBuilder::databaseFullMessage());
        EXPECT_THROW(PlayerProgress().setUnReadCount(3), SQLite::Exception);
        serverDialogs::showDatabaseError();
    }
    // Two stars are those of level 0 alone; with the refused win of level 1 they would be four.
    EXPECT_EQ(stars(), 2) << "nothing of the second win is kept by halves";
    PlayerProgress().setUnReadCount(3);
    EXPECT_FALSE(Level::getCtx(1)->isCleared);
    RunLoop::instance().advanceMilliseconds(5000);
    EXPECT_EQ(server.server.database().value("SELECT count(*) FROM levels").toInt(), 2) << "the server knows of both";
    EXPECT_TRUE(isAccepted) << "or the play would go on at the next start, and count twice";

    // Reopening shows the files instead of what the open connection sees. The count of 3 that was
    // set after the failed win did not throw, and still it reads 0 here.
    ARDatabase::instance().close();
    EXPECT_TRUE(DBInitializer::makeReady());
    EXPECT_EQ(stars(), 2);
    EXPECT_EQ(PlayerProgress().getUnReadMessageCount(), 0) << "nor is what followed it kept";
    EXPECT_EQ(play(1), "");
    EXPECT_EQ(stars(), 4);
}

TEST_F(FullDiskTest, AnyOtherLossIsToldBeforeTheGameEnds) {
    const FullDisk disk;
    std::string told;
    const auto keep = [] { PlayerProgress().setUnReadCount(3); };
    RunLoop::instance().setTimer(*this, 20, keep, true);
    const auto answer = [&told] {
        const AlertDialog* const open = AlertDialogs::instance().current();
        told = open ? open->message : "nothing";
        // The message has been copied by now, since the press may close the alert. With no alert
        // open the test leaves the loop itself, so a failure shows as "nothing" and not as a run
        // without end.
        open ? AlertDialogs::instance().press(0) : RunLoop::instance().exit();
    };
    RunLoop::instance().setTimer(*this, 200, answer);
    Velmoran::run();
    EXPECT_EQ(told, StringBuilder::databaseFullMessage());
    EXPECT_EQ(RunLoop::instance().exitCode(), EXIT_FAILURE);
}

TEST_F(FullDiskTest, AGameThatCannotKeepItsDataDoesNotBegin) {
    ARDatabase::instance().close();
    // Read after close(), so that no open connection holds back a part of the file.
    const std::string before = *Files::player().read("treminoMain.db");
    {
        const FullDisk disk;
        // Without this file makeReady() has a database to create, which needs room on the disk.
        Files::player().remove("treminoQueue.db");
        EXPECT_FALSE(DBInitializer::makeReady());
    }
    EXPECT_EQ(*Files::player().read("treminoMain.db"), before);
    EXPECT_TRUE(DBInitializer::makeReady());
}

}  // namespace
