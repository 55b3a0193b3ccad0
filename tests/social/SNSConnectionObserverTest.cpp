/*
 * Changes a player's link on the server behind the game's back and watches how the game notices
 * and settles it. The next answer about the member moves the observer into a conflict state, in
 * which the inbox reports an error. Left to itself the observer asks the player only once the
 * scene is the map, whereas the strip of friends can bring up the question on its own. His choice
 * ends the conflict and leaves the settings with the network he keeps, or with none.
 */
#include "social/SNSConnectionObserver.h"

#include "../windows/WindowsTest.h"
#include "api/MessageAPI.h"
#include "api/SettingAPI.h"
#include "api/UserAPI.h"
#include "data/DeviceInfo.h"
#include "map/RankingStrip.h"
#include "platform/services/Sharing.h"
#include "platform/window/Device.h"
#include "player/TestBrowser.h"
#include "social/TwitterApiUtil.h"
#include "ui/BaseWindow.h"
#include "ui/IRootView.h"
#include "ui/ISceneManager.h"

namespace {

// A phone whose player has linked his account with Twitter, and stands on the map.
struct SNSConnectionObserverTest : WindowsTest {
    struct Root : IRootView {
        explicit Root(WindowManager& windows) : windows(windows) { becomeInstance(); }
        WindowManager* frontWindows() override { return &windows; }
        std::string_view newSceneId() const override { return scene; }
        WindowManager& windows;
        // Read by newSceneId() at each call, so a test changes the scene by assigning to it.
        std::string_view scene = SceneId::TITLE;
    };

    SNSConnectionObserverTest() {
        Device::manufacturer = "Android Linux";
        DeviceInfo::initialize();
        getMember();
        observer.update();
        TwitterApiUtil::instance().login(&windows, RouteId::SETTING, {});
        wait(2);
        testBrowser::follow(server, 1);
        wait(3);
        // Closes the present that comes with the first link, so that the tests start without a
        // window.
        tap(255, 561);
        wait(3);
        // Fetched again after the link, so that the observer knows the linked state and later
        // changes are measured against it.
        getMember();
    }
    void getMember() {
        ask(UserAPI::getInstance(), [] { UserAPI::getInstance().getUserData(); });
    }
    // Empty when the messages came, otherwise the code of the error.
    std::string errorOfInbox() {
        return ask(MessageAPI::getInstance(), [] { MessageAPI::getInstance().getMessageList(); })->errorCode();
    }

    SNSConnectionObserver& observer = SNSConnectionObserver::instance();
    // Built before the constructor's body runs, so the root is in place when the login there
    // begins.
    Root root{windows};
};

TEST_F(SNSConnectionObserverTest, ALinkThatWasChangedElsewhereIsAskedAboutOnTheMap) {
    ASSERT_EQ(observer.state(), SNSConnectionObserver::STATE_NONE);
    EXPECT_EQ(observer.currentConnection(), ISNSConnectionObserver::CURRENT_CONNECTION_TWITTER);
    observer.ready();
    EXPECT_EQ(errorOfInbox(), "");

    server.link("facebook");  // on another phone
    getMember();
    EXPECT_EQ(observer.state(), snsConflict::TWITTER_FACEBOOK);
    EXPECT_EQ(errorOfInbox(), GameError::SNS_CONFLICT);
    wait(3);
    EXPECT_EQ(windows.windowCount(), 0) << "nobody is asked before the map is there";
    root.scene = SceneId::MAP;
    wait(3);
    ASSERT_EQ(windows.windowCount(), 1);

    // Lets the Facebook login that the tap starts succeed.
    Sharing::instance().loginOutcome = Sharing::LOGGED_IN;
    tap(177, 550);
    wait(6);
    EXPECT_EQ(observer.state(), SNSConnectionObserver::STATE_NONE);
    EXPECT_EQ(observer.currentConnection(), ISNSConnectionObserver::CURRENT_CONNECTION_FACEBOOK);
    EXPECT_TRUE(SettingAPI::getInstance().getSetting().fbConnect);
    EXPECT_FALSE(SettingAPI::getInstance().getSetting().twConnect);
    EXPECT_EQ(errorOfInbox(), "");
}

// It has gone behind the question with its start window, and comes back with that.
TEST_F(SNSConnectionObserverTest, TheStripOfFriendsFindsItOutAndComesBackOnce) {
    RankingStrip strip(windows);
    menu.addChild(strip);
    strip.initialize();
    const auto show = [&strip] { strip.show(true, RankingStrip::Stage{3}); };
    // The strip leaves when a window opens and returns when one closes, so the question sends it
    // away and its end brings it back. Both listeners have to be there before the first show().
    windows.addEventListener(WindowManager::OPEN, strip, [&strip](const Event&) { strip.hide(); });
    windows.addEventListener(WindowManager::CLOSE, strip, [show](const Event&) { show(); });
    server.link("facebook");
    show();
    wait(3);
    ASSERT_EQ(windows._currentWindowId, WindowId::SNS_CANCEL_CONFIRM);
    EXPECT_FALSE(strip.isVisible());

    Sharing::instance().loginOutcome = Sharing::LOGGED_IN;
    tap(372, 561);  // yes
    wait(8);
    EXPECT_TRUE(strip.isVisible());
    EXPECT_EQ(strip.y(), 0);
    EXPECT_EQ(strip.childCount(), 4 + 4) << "with its friends";
    // One request met the conflict and one filled the strip again; a third would mean that it had
    // come back twice.
    EXPECT_EQ(server.server.asked("/stage/rank"), 2);
}

TEST_F(SNSConnectionObserverTest, ASwitchOfTheSceneTakesTheQuestionAwayUntilTheMapIsBack) {
    observer.ready();
    // Takes the link away on the server while the game still counts Twitter as connected.
    server.link("");
    root.scene = SceneId::MAP;
    getMember();
    wait(3);
    ASSERT_EQ(windows._currentWindowId, WindowId::SNS_CANCEL_CONFIRM);
    root.scene = SceneId::GAME;
    // Without its callback the window closes unanswered, so the conflict stays open and the
    // question returns with the map.
    windows.topWindow()->onResult = {};
    windows.topWindow()->requireClosing();
    wait(3);
    EXPECT_EQ(observer.state(), snsConflict::TWITTER_CANCEL);
    root.scene = SceneId::MAP;
    wait(3);
    ASSERT_EQ(windows._currentWindowId, WindowId::SNS_CANCEL_CONFIRM);
    // The no accepts what the server says: twConnect goes off and the conflict is over.
    tap(138, 561);  // no
    wait(4);
    EXPECT_EQ(observer.state(), SNSConnectionObserver::STATE_NONE);
    EXPECT_FALSE(SettingAPI::getInstance().getSetting().twConnect);
    EXPECT_EQ(windows.windowCount(), 0);
}

}  // namespace
