/*
 * Links a player with Twitter or Facebook the way he would do it: a tap in the choosing window, a
 * page in the browser, the return to the game and the windows that follow. The callback given to
 * the window adds a word to result for an outcome, so result tells in order what was reported and
 * shows a report that came twice or not at all. Cases make the server, the browser or the Facebook
 * login refuse, fail or fall silent. Twitter's keys can outlast a link, and several cases depend
 * on whether they are still there.
 */
#include "../windows/WindowsTest.h"
#include "api/ItemAPI.h"
#include "api/SettingAPI.h"
#include "api/UserAPI.h"
#include "data/ItemID.h"
#include "platform/data/Settings.h"
#include "platform/services/Browser.h"
#include "platform/services/Sharing.h"
#include "platform/window/AlertDialogs.h"
#include "platform/window/TouchInput.h"
#include "player/TestBrowser.h"
#include "server/ServerHttp.h"
#include "social/FacebookApiUtil.h"
#include "social/SNSConnectionObserver.h"
#include "social/TwitterApiUtil.h"
#include "ui/Loading.h"

namespace {

// The player in front of the window where he chooses a network.
struct LinkTest : WindowsTest {
    // NO and YES are the two buttons of a question, OK is the single one of a notice.
    static constexpr Point FACEBOOK{177, 550}, TWITTER{452, 550}, NO{138, 561}, YES{372, 561}, OK{255, 561};

    LinkTest() {
        ask(UserAPI::getInstance(), [] { UserAPI::getInstance().getUserData(); });
        open();
    }
    void open() {
        // A new callback goes with each open(), and the words of all of them collect in the same
        // result.
        windows.showSNSConnectWindow(
            RouteId::SETTING, OnResult(*this, [this](bool isLinked) { result += isLinked ? "linked " : "not "; }));
        wait(2);
    }
    void tapWindow(Point place) {
        tap(place.x, place.y);
        wait(3);
    }
    void linkTwitter() {
        tapWindow(TWITTER);
        // A failed ASSERT leaves only this helper. The calling test runs on, so it has to look at
        // the outcome itself.
        ASSERT_TRUE(testBrowser::follow(server, 1));
        wait(3);
        tapWindow(OK);  // of the present
    }
    static bool hasTwitter() { return SettingAPI::getInstance().getSetting().twConnect; }
    static bool hasFacebook() { return SettingAPI::getInstance().getSetting().fbConnect; }
    // Zero stands for an empty list as well as for a call that failed, so only a larger number
    // proves that an answer came.
    std::size_t friends() {
        const auto call = ask(UserAPI::getInstance(), [] { UserAPI::getInstance().getFirendProgress(); });
        return call->isCompleted() ? call->completeEvent()->collection().size() : 0;
    }
    std::string_view front() const { return windows._currentWindowId; }

    std::string result;
};

TEST_F(LinkTest, ThreeTapsBringTwelveFriendsAndThreeCoins) {
    EXPECT_EQ(friends(), 0U);
    linkTwitter();
    EXPECT_EQ(result, "linked ");
    EXPECT_TRUE(hasTwitter());
    EXPECT_FALSE(Loading::instance().isShown());
    EXPECT_EQ(ItemAPI::getInstance().getItem(ItemID::LIFE_COIN).totalCount, 3U);
    EXPECT_EQ(friends(), 12U);
    EXPECT_EQ(server.server.asked("/twitter/update"), 1);

    // The keys are kept, so that the next link needs no browser, and the coins come once.
    const std::size_t pages = Browser::instance().opened.size();
    TwitterApiUtil::instance().logout(
        &windows, RouteId::SETTING, OnResult(*this, [this](bool isLinked) { result += isLinked ? "?" : "unlinked "; }));
    wait(2);
    EXPECT_FALSE(hasTwitter());
    // No page is followed this time: the link is made from the kept keys alone.
    open();
    tapWindow(TWITTER);
    EXPECT_EQ(result, "linked unlinked linked ");
    EXPECT_EQ(Browser::instance().opened.size(), pages);
    EXPECT_EQ(ItemAPI::getInstance().getItem(ItemID::LIFE_COIN).totalCount, 3U);
}

TEST_F(LinkTest, WaysOutOfTheBrowser) {
    tapWindow(TWITTER);
    // The number picks a link on the page. Here the second is the refusal; once another player has
    // been added, it is his account.
    ASSERT_TRUE(testBrowser::follow(server, 2));  // the page's refusal
    EXPECT_EQ(result, "");
    wait(2);
    EXPECT_EQ(result, "not ");

    open();
    tapWindow(TWITTER);
    // Hands the address to the game as an INVOKE event, the way the system reports that it was
    // opened by a link.
    const auto comeBack = [](const std::string& address) {
        RunLoop::instance().dispatchEventWith(RunLoop::INVOKE, false, std::vector<std::string>{address});
    };
    // None of these finishes the link: a foreign token, another host, no query at all, and a
    // verifier without its token. The result keeps its one word and the state stays at
    // STATE_INVOKE.
    comeBack("velmoran://auth?oauth_token=another&oauth_verifier=1");
    comeBack("velmoran://elsewhere?oauth_verifier=1");
    comeBack("velmoran://auth");
    comeBack("velmoran://auth?oauth_verifier=1");
    RunLoop::instance().dispatchEventWith(RunLoop::DEACTIVATE);
    finger::drag({{320, 100}});  // the click that brings the game back
    RunLoop::instance().dispatchEventWith(RunLoop::ACTIVATE);
    // A click right after the return doesn't give up yet; the same click a second later does.
    finger::drag({{320, 100}});
    EXPECT_EQ(result, "not ");
    EXPECT_EQ(TwitterApiUtil::instance().state(), TwitterApiUtil::STATE_INVOKE);
    wait(1);
    finger::drag({{320, 100}});
    wait(1);
    EXPECT_EQ(result, "not not ");

    open();
    tapWindow(TWITTER);
    // Without a DEACTIVATE time alone decides: after ten seconds a click gives up, while after
    // two, as in the next test, it doesn't.
    wait(10);  // on a system that never tells that he was away
    finger::drag({{320, 100}});
    wait(1);
    // Checks three words and puts two back, so that the browser that fails below makes them three
    // again.
    EXPECT_EQ(std::exchange(result, "not not "), "not not not ");

    open();
    // The browser declines the page, which ends in an error window and one more "not ".
    Browser::instance().takes = false;
    tapWindow(TWITTER);
    EXPECT_EQ(front(), WindowId::ERROR);
    tapWindow(OK);
    EXPECT_EQ(result, "not not not ");
    EXPECT_FALSE(hasTwitter());
}

TEST_F(LinkTest, ClicksOnTheWayToTheBrowserAndBackGiveNothingUp) {
    const auto click = [] { finger::drag({{320, 100}}); };
    tapWindow(TWITTER);
    click();
    wait(2);
    click();
    RunLoop::instance().dispatchEventWith(RunLoop::DEACTIVATE);
    // Twenty seconds would be enough to give up if the time away counted like time spent in the
    // game.
    wait(20);
    click();
    RunLoop::instance().dispatchEventWith(RunLoop::ACTIVATE);
    click();
    // Still too soon after the return: at 0.4 seconds a click is ignored, at a whole second it
    // counts.
    wait(0.4);
    click();
    // One that came at once, though the game was busy and looked for it later.
    Clock::instance().moveTo(Clock::instance().sinceStart() + 3000);
    TouchInput::instance().beginFrame();
    TouchInput::instance().began(0, {320, 100});
    TouchInput::instance().ended(0, {320, 100});
    ASSERT_TRUE(testBrowser::follow(server, 1));
    wait(3);
    tapWindow(OK);
    EXPECT_EQ(result, "linked ");
}

TEST_F(LinkTest, ANetworkThatGoesInTheMiddleLeavesNothingBehind) {
    for (const char* path :
         {"/oauth/request_token", "/oauth/access_token", "/1.1/account/verify_credentials.json", "/member/twitterid"}) {
        server.server.misbehave({.kind = Fault::Kind::STATUS, .path = path, .number = 500});
        tapWindow(TWITTER);
        // The answer isn't asserted, because without a request token there is no page to follow.
        testBrowser::follow(server, 1);
        wait(3);
        EXPECT_EQ(front(), WindowId::ERROR) << path;
        tapWindow(OK);
        EXPECT_EQ(std::exchange(result, ""), "not ") << path;
        EXPECT_FALSE(Loading::instance().isShown()) << path;
        // Lifts the fault before the next round, so that each path fails on its own.
        server.server.behave();
        open();
    }
    EXPECT_FALSE(hasTwitter());
    EXPECT_FALSE(UserAPI::getInstance().getAccessToken().key.empty()) << "only a refusal throws the keys away";

    // Lists that don't come are no reason to fail.
    server.server.misbehave({.kind = Fault::Kind::SILENT, .path = "/1.1/followers/ids.json"});
    // The keys of the last round are still there, so this link needs no browser and no follow().
    tapWindow(TWITTER);
    tapWindow(OK);
    // Outlasts the request that gets no answer; the link must be reported without its list.
    wait(31);
    EXPECT_EQ(result, "linked ");
}

// The player has gone on to a play, and links anew before he has heard of the failure.
TEST_F(LinkTest, AnEarlierLinkHasNothingToSayDuringTheNext) {
    server.server.misbehave({.kind = Fault::Kind::STATUS, .path = "/member/twitterid", .number = 500});
    tapWindow(TWITTER);
    // While the map is taken the error can't open its window, so the failure is still untold when
    // the next link begins.
    windows.setMapFree(false);
    ASSERT_TRUE(testBrowser::follow(server, 1));
    wait(3);
    server.server.behave();
    windows.setMapFree(true);
    tapWindow(TWITTER);
    tapWindow(OK);
    // There is no "not " before it: the callback of the failed attempt has to stay silent now.
    EXPECT_EQ(result, "linked ");
    EXPECT_TRUE(hasTwitter());
    EXPECT_EQ(front(), "");
}

// A Twitter whose lists of people never end: pages of followers name each other as the next, that of friends itself.
struct ListsInACircle : ServerHttp {
    using ServerHttp::ServerHttp;
    // Anything but a list goes on to ServerHttp, so the sign-in itself runs as usual.
    void start(int number, Owner& owner, HttpRequest request, Answered answered, Progress) override {
        const bool isList = request.address.ends_with("/ids.json");
        if (!isList) return ServerHttp::start(number, owner, std::move(request), std::move(answered), {});
        ++pages;
        // Takes the first query value for the page, so the cursor has to be the first parameter of
        // a list request.
        const std::string page = request.query.front().second;
        // Followers lead from the first page to 7, to 8 and back to 7, which is known by then:
        // three pages. Friends name the page just asked for, so there is one. That makes the 3 + 1
        // expected below.
        const std::string next = request.address.ends_with("friends/ids.json") ? page : page == "7" ? "8" : "7";
        // Answers in a later turn of the loop and not inside start(); next is a copy, because the
        // request is gone by then.
        RunLoop::instance().later(owner, [answered = std::move(answered), next] {
            answered({HttpAnswer::Outcome::DONE, 200, R"({"ids":["1"],"next_cursor_str":")" + next + "\"}"});
        });
    }
    // Static, as the object is handed over to Http and the test keeps no pointer to it.
    static inline int pages = 0;
};

TEST_F(LinkTest, ListsThatNameEachOtherEnd) {
    Http::replace(std::make_unique<ListsInACircle>(server.server));
    linkTwitter();
    EXPECT_EQ(result, "linked ");
    EXPECT_EQ(ListsInACircle::pages, 3 + 1) << "no page is asked for twice";
}

TEST_F(LinkTest, WhoeverIsNoLongerKnownSignsInAnew) {
    linkTwitter();
    // The server forgets the keys while the game still holds its own, so these no longer work and
    // the browser is needed again.
    server.server.database().run("DELETE FROM twitter_keys");
    result.clear();
    open();
    tapWindow(TWITTER);
    ASSERT_EQ(TwitterApiUtil::instance().state(), TwitterApiUtil::STATE_INVOKE);
    ASSERT_TRUE(testBrowser::follow(server, 1));
    wait(3);
    EXPECT_EQ(result, "linked ");

    // A start without a network says nothing and keeps the link.
    server.setOff(true);
    // No windows are passed, and no dialog may appear either. Only the callback hears of the
    // failure; link and keys stay as they were.
    TwitterApiUtil::instance().login(nullptr, RouteId::TITLE,
                                     OnResult(*this, [this](bool isLinked) { result += isLinked ? "?" : "offline "; }));
    wait(3);
    EXPECT_EQ(result, "linked offline ");
    EXPECT_EQ(AlertDialogs::instance().current(), nullptr);
    EXPECT_TRUE(hasTwitter());
    EXPECT_FALSE(UserAPI::getInstance().getAccessToken().key.empty());
}

TEST_F(LinkTest, AStartThatRenewsTheLinkKeepsTheFriendsForOneWithoutANetwork) {
    linkTwitter();
    EXPECT_EQ(friends(), 12U);
    SNSConnectionObserver::instance().update();
    // Renews the link without a callback. The friends fetched before must survive this, as the
    // last call has no server to ask.
    TwitterApiUtil::instance().login(nullptr, RouteId::TITLE, {});
    wait(3);
    server.setOff(true);
    EXPECT_EQ(friends(), 12U);
}

TEST_F(LinkTest, AnAccountHasOnePlayerAndAPlayerOneNetwork) {
    server.addPlayer("5", "twitter");
    tapWindow(TWITTER);
    ASSERT_TRUE(testBrowser::follow(server, 2));  // the other player's account
    wait(3);
    ASSERT_EQ(front(), WindowId::SNS_CANCEL_CONFIRM);
    tapWindow(NO);
    EXPECT_EQ(result, "not ");
    // A no drops the keys, unlike a failure of the network, so the next try goes through the
    // browser again.
    EXPECT_TRUE(UserAPI::getInstance().getAccessToken().key.empty());

    open();
    tapWindow(TWITTER);
    ASSERT_TRUE(testBrowser::follow(server, 2));
    wait(3);
    tapWindow(YES);
    tapWindow(OK);
    EXPECT_EQ(result, "not linked ");

    open();
    tapWindow(FACEBOOK);
    AlertDialogs::instance().press(1);
    wait(3);
    ASSERT_EQ(front(), WindowId::SNS_CANCEL_CONFIRM);
    // The yes gives up Twitter for Facebook; both settings are checked, since only one may be on.
    tapWindow(YES);
    EXPECT_EQ(result, "not linked linked ");
    EXPECT_TRUE(hasFacebook());
    EXPECT_FALSE(hasTwitter());
    EXPECT_EQ(friends(), 12U);
}

TEST_F(LinkTest, FacebookSaysNo) {
    // The outcome is left empty for the case in which Facebook isn't supported. That case and code
    // 3 bring an error window, while cancelling and code 9001 end quietly; the player hears one
    // "not " each time.
    struct {
        std::optional<EventType> outcome;
        int code;
        bool isSupported, hasDialog;
    } const cases[]{
        {Sharing::LOGIN_CANCELLED, 0, true, false},
        {Sharing::LOGIN_FAILED, 9001, true, false},
        {Sharing::LOGIN_FAILED, 3, true, true},
        {{}, 0, false, true},
    };
    for (const auto& one : cases) {
        Sharing& sharing = Sharing::instance();
        sharing.loginOutcome = one.outcome;
        sharing.loginFailure.code = one.code;
        sharing.supported = one.isSupported;
        tapWindow(FACEBOOK);
        // Compares two truths, so a window that shouldn't be there fails as well as a missing one.
        EXPECT_EQ(front() == WindowId::ERROR, one.hasDialog) << one.code;
        if (one.hasDialog) tapWindow(OK);
        EXPECT_EQ(std::exchange(result, ""), "not ") << one.code;
        EXPECT_FALSE(Loading::instance().isShown());
        open();
    }
    EXPECT_FALSE(hasFacebook());
}

}  // namespace
