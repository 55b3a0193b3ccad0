/*
 * Tests the update that runs before the map is shown: stages, a version that is refused, and the
 * friends. update() starts the command and turns the run loop for a fixed number of frames, so
 * each test sees whether it came to its end. Friends depend on two things that are set together,
 * the link on the server and the one in the local settings.
 */
#include "api/StatusUpdater.h"

#include "Client.h"
#include "api/SettingAPI.h"
#include "data/AppConfig.h"
#include "platform/window/AlertDialogs.h"
#include "puzzle/model/LevelDao.h"

namespace {

struct StatusUpdaterTest : Client {
    // VERSION is global, so a test that changes it would otherwise spoil the ones that follow.
    ~StatusUpdaterTest() override { AppConfig::VERSION = version; }

    // False means that the command is still executing after 120 frames, as when a dialog holds it
    // up.
    static bool update() {
        const CommandPtr command = StatusUpdater::instance().update();
        RunLoop::instance().advanceFrames(120);
        return !command->isExecuting();
    }
    static void linkTwitter(bool isLinked) {
        SettingContext setting = SettingAPI::getInstance().getSetting();
        setting.twConnect = isLinked;
        SettingAPI::getInstance().saveToLocal(setting);
    }
    // No list and an empty list both count as 0 here. Where the difference matters,
    // friendContexts() is looked at directly.
    static std::size_t friends() {
        return StatusUpdater::instance().friendContexts().value_or(GameAPIEvent::Collection()).size();
    }

    const std::string version = AppConfig::VERSION;
};

TEST_F(StatusUpdaterTest, BringsTheStages) {
    EXPECT_TRUE(update());
    EXPECT_GT(LevelDao::getItemNum(), 0);
}

TEST_F(StatusUpdaterTest, GoesOnWithoutAServer) {
    server.setOff(true);
    EXPECT_TRUE(update());
}

TEST_F(StatusUpdaterTest, AVersionThatNoLongerServesGoesNoFurther) {
    AppConfig::VERSION = "1.0.0";
    EXPECT_FALSE(update());
    ASSERT_TRUE(AlertDialogs::instance().current());
    EXPECT_EQ(AlertDialogs::instance().current()->title, "ロメカのアップデート");
}

TEST_F(StatusUpdaterTest, TheMapHearsOnceThatTheFriendsAreGone) {
    StatusUpdater& updater = StatusUpdater::instance();
    server.link("twitter");
    linkTwitter(true);
    EXPECT_TRUE(update());
    EXPECT_GT(friends(), 0U);
    EXPECT_TRUE(updater.isFriendContextsUpdated());

    server.link("");
    linkTwitter(false);
    EXPECT_TRUE(update());
    EXPECT_EQ(friends(), 0U);
    EXPECT_TRUE(updater.isFriendContextsUpdated());
    // The emptied list stays marked as updated until it is drawn. After that, the next update
    // leaves no list at all.
    updater.friendsAreDrawn();
    EXPECT_TRUE(update());
    EXPECT_FALSE(updater.friendContexts());
    EXPECT_FALSE(updater.isFriendContextsUpdated());
}

TEST_F(StatusUpdaterTest, FriendsWhoLeftAreNoLongerShown) {
    server.link("twitter");
    linkTwitter(true);
    EXPECT_TRUE(update());
    ASSERT_GT(friends(), 0U);
    server.server.misbehave({.kind = Fault::Kind::DATA, .path = "/friend/progress", .text = R"({"friends":[]})"});
    // The wait of 31 minutes makes the held friends old enough to be asked for again.
    RunLoop::instance().advanceMilliseconds(31 * 60'000);
    EXPECT_TRUE(update());
    EXPECT_EQ(friends(), 0U);
    EXPECT_TRUE(StatusUpdater::instance().isFriendContextsUpdated());
}

}  // namespace
