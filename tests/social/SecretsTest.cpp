/*
 * Runs Twitter and Facebook logins, good and disturbed ones, while the log is captured, and then
 * searches the log, the tables and the player's files for the secrets that were in use. link()
 * drives one login second by second and lets the collection learn at each step, since a key may be
 * in use for a moment only.
 */
#include "social/Secrets.h"

#include "../windows/WindowsTest.h"
#include "data/CoreConfig.h"
#include "player/TestBrowser.h"
#include "social/FacebookApiUtil.h"
#include "social/TwitterApiUtil.h"
#include "ui/BaseWindow.h"

namespace {

struct SecretsTest : WindowsTest {
    SecretsTest() {
        ask(UserAPI::getInstance(), [] { UserAPI::getInstance().getUserData(); });
    }
    // Starts a login and gives it up to 60 steps of one second. The browser's part is played from
    // the third step on, while Twitter's state is STATE_INVOKE.
    template <class Link>
    void link(Link start) {
        bool isOver = false;
        start(OnResult{*this, [&isOver](bool) { isOver = true; }});
        for (int second = 0; second < 60 && !isOver; ++second) {
            wait(1);
            secrets.learn();
            if (TwitterApiUtil::instance().state() == TwitterApiUtil::STATE_INVOKE && second > 1) {
                testBrowser::follow(server, 1);
            }
            // Closes whatever window is on top at seconds 2, 5, 8 and so on, so that a message
            // does not hold the login up.
            if (windows.topWindow() && second % 3 == 2) windows.topWindow()->requireClosing(true);
        }
        EXPECT_TRUE(isOver);
    }
    Secrets secrets{server};
};

TEST_F(SecretsTest, KeysStandInNoLogAndInNoDatabase) {
    testing::internal::CaptureStderr();
    testing::internal::CaptureStdout();
    TwitterApiUtil& twitter = TwitterApiUtil::instance();
    link([&](const OnResult& then) { twitter.login(&windows, RouteId::SETTING, then); });
    windows.showNewsWindow(CoreConfig::HTML_PREFIX() + "missing.html");  // which is told in the log
    wait(3);
    windows.topWindow()->requireClosing();
    // Everything that can go wrong is told there, too.
    for (const Fault::Kind kind : {Fault::Kind::RUBBISH, Fault::Kind::WRONG_KEY, Fault::Kind::CUT_SHORT}) {
        server.server.misbehave({.kind = kind});
        link([&](const OnResult& then) { twitter.login(&windows, RouteId::TITLE, then); });
        server.server.behave();
    }
    Sharing::instance().loginOutcome = Sharing::LOGGED_IN;
    link([&](const OnResult& then) { FacebookApiUtil::login(&windows, RouteId::SETTING, then); });
    // Capturing ends here, before the checks, so that their own failures are printed and not
    // swallowed.
    const std::string log = testing::internal::GetCapturedStderr() + testing::internal::GetCapturedStdout();

    // These two checks show that the log was captured and that secrets were learned; otherwise the
    // searches below would pass on nothing.
    EXPECT_NE(log.find("missing.html"), std::string::npos) << log;
    EXPECT_GE(secrets.count(), 6U);
    secrets.expectNoneIn(log, log);
    secrets.expectNoneKept();
}

}  // namespace
