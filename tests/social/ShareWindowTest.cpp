/*
 * Drives the share window and the review window by taps, as a player would, and checks what
 * reaches the browser, the tweet sheet and the player's flags. Each test waits after a step until
 * the next window is in front, because taps go to places on the screen and would otherwise hit
 * another window.
 */
#include "../windows/WindowsTest.h"
#include "api/ApiUtil.h"
#include "api/SettingAPI.h"
#include "data/LevelResultContext.h"
#include "data/MemberFlags.h"
#include "data/SelfStatus.h"
#include "platform/data/Settings.h"
#include "platform/services/Browser.h"
#include "platform/services/Sharing.h"
#include "ui/BaseWindow.h"

namespace {

struct ShareWindowTest : WindowsTest {
    ShareWindowTest() { Browser::instance().isSilent = true; }
    std::string front() const { return windows._currentWindowId; }
};

TEST_F(ShareWindowTest, PostsByEachWayAndStaysOpen) {
    const auto result = std::make_shared<LevelResultContext>();
    result->levelID = 7;
    result->score = 1200;
    windows.showGameClearedWindow(result);
    wait(8);
    tapPicture("window_game_cleared_button_share");
    wait(2);
    ASSERT_EQ(front(), WindowId::SHARE);
    tap(windows.topWindow()->localCenterX(), windows.topWindow()->localCenterY() + 10);
    ASSERT_EQ(Browser::instance().opened.size(), 1u);
    EXPECT_TRUE(Browser::instance().opened[0].starts_with("https://server.test/line/R/msg/text/?"));

    // Set before the tap, so that the tweet goes to the sheet and not to a page in the browser.
    Sharing::instance().tweetSheetAvailable = true;
    tap(windows.topWindow()->localCenterX() + 150, windows.topWindow()->localCenterY() + 10);
    EXPECT_EQ(Sharing::instance().tweets.size(), 1u);
    EXPECT_EQ(front(), WindowId::SHARE);
}

TEST_F(ShareWindowTest, AskedForAReviewThePlayerRatesOnceOrNeverAgain) {
    // The ASSERT leaves just this lambda, not the test that calls it.
    const auto ask = [this] {
        ApiUtil::checkAndOpenReviewWindow(windows);
        wait(4);
        ASSERT_EQ(front(), WindowId::REVIEW);
    };
    // The flag has to be nonzero at first; only then does the 0 after rating show that rating has
    // cleared it.
    memberFlags::updateNeverGetReviewPresent(true);
    // Held as a reference and read again after each answer, so it has to show the changes made in
    // between.
    const UserContext& player = SelfStatus::getInstance().getContext();
    ASSERT_NE(player.neverGetReviewPresent, 0);
    ask();
    tap(windows.topWindow()->localCenterX(), 460);
    wait(5);  // no store has taken over
    EXPECT_EQ(front(), WindowId::MESSAGE_RECEIVED);
    tap(windows.topWindow()->localCenterX(), windows.topWindow()->buttonBottomY());
    wait(3);
    EXPECT_EQ(windows.windowCount(), 0);
    EXPECT_EQ(player.neverGetReviewPresent, 0);

    // The second round takes the lower button, which sets notWantReview and closes without a
    // message.
    ask();
    tap(windows.topWindow()->localCenterX(), 584);
    wait(3);
    EXPECT_EQ(windows.windowCount(), 0);
    EXPECT_NE(player.notWantReview, 0);
}

}  // namespace
