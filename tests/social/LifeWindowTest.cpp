/*
 * Plays the windows round the lives: filling up, turning coins into lives, asking friends, sharing
 * and opening presents. The cases tap at fixed points, let time pass for the windows and the
 * server to follow, and then read the lives, the coins and the id of the window in front. Some
 * slow down or refuse a server path before the step that needs it, to see what is left when a
 * window closes with its answer still to come.
 */
#include "../windows/WindowsTest.h"
#include "api/ItemAPI.h"
#include "api/LifeAPI.h"
#include "api/SettingAPI.h"
#include "api/StatusAPI.h"
#include "data/ItemID.h"
#include "data/tables/Setting.h"
#include "platform/services/Browser.h"
#include "platform/services/Sharing.h"
#include "ui/BaseWindow.h"
#include "ui/Loading.h"

namespace {

struct LifeWindowTest : WindowsTest {
    LifeAPI& lives = LifeAPI::getInstance();
};

TEST_F(LifeWindowTest, FillsUpOnlyWhoHasNoLifeLeft) {
    windows.showLifeWindow();
    wait(2);
    // With one life left the tap changes nothing; the same tap at zero gives five.
    lives.setLife(1);
    tap(315, 310);
    wait(3);
    EXPECT_EQ(lives.getLife(), 1);
    lives.setLife(0);
    tap(315, 310);
    wait(3);
    EXPECT_EQ(lives.getLife(), 5);
}

TEST_F(LifeWindowTest, CoinsBecomeLives) {
    // Three coins fill the gap from 2 to 5 lives, so none is left over.
    ItemAPI::getInstance().addItemCount(ItemID::LIFE_COIN, 3);
    lives.setLife(2);
    windows.showLifeWindow();
    wait(2);
    tap(315, 412);
    wait(1);
    ASSERT_EQ(windows._currentWindowId, WindowId::LIFE_COIN);
    tap(372, 501);  // as many as are missing
    wait(3);
    EXPECT_EQ(lives.getLife(), 5);
    EXPECT_EQ(ItemAPI::getInstance().getItem(ItemID::LIFE_COIN).totalCount, 0U);
    EXPECT_EQ(windows._currentWindowId, WindowId::LIFE);
}

// The back key works while an answer is still to come.
TEST_F(LifeWindowTest, CoinsAreLivesBeforeTheirWindowIsGone) {
    ItemAPI::getInstance().addItemCount(ItemID::LIFE_COIN, 3);
    lives.setLife(2);
    server.server.misbehave({.kind = Fault::Kind::SLOW, .path = "/item/useitem", .number = 5000});
    windows.showLifeCoinWindow();
    wait(2);
    tap(372, 501);
    // The lives count at once, before the slow answer is there; when it comes after the window has
    // closed, it must not add them a second time.
    EXPECT_EQ(lives.getLife(), 5);
    windows.requireClosingCurrentWindow();
    wait(10);
    EXPECT_EQ(lives.getLife(), 5);
}

TEST_F(LifeWindowTest, AShareThatIsCheckedAgainBlocksTouchesOnlyUntilItIsAnswered) {
    lives.setLife(2);
    const std::string path = "/common/getservertime";
    // Only the first question for the time is refused, so that the tap below has to ask it again.
    server.server.misbehave({.kind = Fault::Kind::REFUSED, .path = path, .times = 1, .text = "errors.unknown"});
    windows.showLifeWindow();
    wait(3);
    server.server.misbehave({.kind = Fault::Kind::SLOW, .path = path, .number = 5000});
    tap(190, 550);
    ASSERT_TRUE(Loading::instance().isShown());
    // The window closes while its question is out. The late answer must still take Loading away,
    // or the window opened next would stay blocked.
    windows.requireClosingCurrentWindow();
    wait(1);
    windows.showLifeWindow();
    wait(10);
    EXPECT_FALSE(Loading::instance().isShown());
}

TEST_F(LifeWindowTest, EachWayToALifeLeadsWhereItSays) {
    // Starts from the stored settings, because the whole context is saved back and only fbConnect
    // is meant to change.
    SettingContext linked = SettingAPI::getInstance().getSetting();
    linked.fbConnect = true;
    Setting::saveFromContext(linked);
    Browser::instance().isSilent = Sharing::instance().tweetSheetAvailable = true;
    lives.setLife(2);
    const auto choose = [this](const std::string& name) {
        windows.showLifeWindow();
        wait(3);
        tapPicture("window_life_root_button_" + name);
        wait(2);
    };
    choose("request");
    EXPECT_EQ(windows._currentWindowId, WindowId::LIFE_REQUEST);
    choose("invite");
    EXPECT_EQ(windows._currentWindowId, WindowId::LIFE_INVITE);
    choose("share_twitter");
    EXPECT_EQ(Sharing::instance().tweets.size(), 1U);
    EXPECT_TRUE(Browser::instance().opened.empty());
}

TEST_F(LifeWindowTest, FriendsWhoAreStillOnTheirWayKeepNobody) {
    server.link("twitter");
    server.server.misbehave({.kind = Fault::Kind::SLOW, .path = "/message/requestlist", .number = 5000});
    windows.showLifeRequestWindow();
    wait(2);
    const Point loading = placeOf(*windows.topWindow(), "title_loading");
    EXPECT_EQ(loading.x, 320);
    // Closes while the list is on its way; its late arrival must not bring a window back.
    EXPECT_TRUE(windows.requireClosingCurrentWindow()) << "by the back key";
    wait(6);
    EXPECT_EQ(windows.windowCount(), 0);
}

TEST_F(LifeWindowTest, APresentIsTakenOnceAndMayBeReturned) {
    const auto hour = [] { RunLoop::instance().advanceMilliseconds(3'600'000); };
    windows.showMessageWindow();
    wait(3);
    windows.topWindow()->requireClosing();
    // Thirty hours in steps of one; after them one unread message waits.
    for (int i = 0; i < 30; ++i) hour();
    windows.showMessageWindow();
    wait(3);
    ASSERT_EQ(StatusAPI::getInstance().getUnReadMessageCount(), 1);
    tap(517, 268);
    wait(2);
    ASSERT_EQ(windows._currentWindowId, WindowId::MESSAGE_RECEIVED_AND_REPLY);
    // The coin is there as soon as the present is opened, before anything is sent in return.
    EXPECT_EQ(ItemAPI::getInstance().getItem(ItemID::LIFE_COIN).totalCount, 1U);
    tap(372, 561);
    wait(3);
    EXPECT_EQ(windows._currentWindowId, WindowId::MESSAGE_REPLIED);
    EXPECT_EQ(StatusAPI::getInstance().getUnReadMessageCount(), 0);
}

}  // namespace
