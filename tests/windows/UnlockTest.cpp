/*
 * Tries to open checkpoint 0 with enough stars, with an item or not at all, also while the server
 * is slow or off. The tests compare the window in front, the isOpened of the checkpoint and the
 * log of what the callback was told. The first request has to be over before a window can be
 * tapped, which is why ask() also waits.
 */
#include "WindowsTest.h"
#include "api/ApiUtil.h"
#include "api/LevelAPI.h"
#include "data/MapType.h"
#include "data/SelfStatus.h"
#include "ui/Loading.h"

namespace {

struct UnlockTest : WindowsTest {
    void ask() {
        ApiUtil::checkAndOpenUnlockWindow(
            0, windows, OnResult(*this, [this](bool isOpen) { log += isOpen ? "open " : "closed "; }));
        wait(3);
    }
    static bool isOpened() { return LevelAPI::getInstance().getCheckPoint(0)->isOpened; }
    std::string front() const { return windows._currentWindowId; }
    // One word for each call of the callback, so an exact match also shows that it wasn't called
    // twice.
    std::string log;
};

TEST_F(UnlockTest, EnoughStarsOpenACheckpoint) {
    // Exactly as many stars as required, so the limit itself has to be enough.
    SelfStatus::getInstance().setTotalStarsToLocal(LevelAPI::getInstance().getCheckPoint(0)->requireStar);
    ask();
    EXPECT_EQ(front(), WindowId::UNLOCK_SUCCESS);
    EXPECT_TRUE(isOpened());
    tap(255, 561);
    EXPECT_EQ(log, "open ");
}

TEST_F(UnlockTest, OtherwiseAnItemDoesOrThePlayerComesBackLater) {
    ask();
    ASSERT_EQ(front(), WindowId::UNLOCK);
    windows.topWindow()->requireClosing();
    wait(2);
    EXPECT_EQ(log, "closed ");
    EXPECT_FALSE(isOpened());

    ask();
    tap(315, 460);
    wait(5);
    EXPECT_EQ(front(), WindowId::UNLOCK_SUCCESS);
    EXPECT_TRUE(isOpened());
    EXPECT_EQ(SelfStatus::getInstance().getRecoveryCheckpointId(),
              0);  // had the opening failed, the map would make up for it
}

TEST_F(UnlockTest, NothingElseIsTappedUntilAnAnswerIsSeen) {
    server.server.misbehave({.kind = Fault::Kind::SLOW, .number = 1000});
    const auto waitFor = [this](std::string_view window) {
        // Looks at every frame for up to 600 frames, ten seconds. In each there must be a window
        // in front or the loading display; in a frame with neither, a touch could reach what lies
        // beneath.
        for (int frame = 0; frame < 600 && front() != window; ++frame) {
            EXPECT_TRUE(Loading::instance().isShown() || !front().empty()) << window << " after " << frame;
            RunLoop::instance().advanceFrames(1);
        }
        EXPECT_EQ(front(), window);
    };
    const OnResult ignored(*this, [] {});
    ApiUtil::checkAndOpenUnlockWindow(0, windows, ignored);
    waitFor(WindowId::UNLOCK);
    wait(2);
    tap(315, 460);
    waitFor(WindowId::UNLOCK_SUCCESS);
}

// The back key works while an answer is still to come.
TEST_F(UnlockTest, ARequestToFriendsBlocksTouchesOnlyUntilItIsAnswered) {
    server.link("twitter");
    server.server.misbehave({.kind = Fault::Kind::SLOW, .path = "/message/sendunlock", .number = 5000});
    windows.showUnlockRequestWindow(LevelAPI::getInstance().getCheckPoint(0), nullptr);
    wait(4);
    tap(518, 245);
    tap(315, 743);
    ASSERT_TRUE(Loading::instance().isShown());
    // The window goes while its request is still under way, and the answer has to take the loading
    // display away even so.
    windows.requireClosingCurrentWindow();
    wait(10);
    EXPECT_FALSE(Loading::instance().isShown());
}

TEST_F(UnlockTest, AnItemThatIsNotGrantedLeavesItClosed) {
    ask();
    // Switched off only after ask(), so that the window still opens and just the request for the
    // item fails.
    server.setOff(true);
    tap(315, 460);
    wait(40);
    EXPECT_EQ(front(), WindowId::UNLOCK);
    EXPECT_FALSE(isOpened());
}

}  // namespace
