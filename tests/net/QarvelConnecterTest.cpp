/*
 * Logs in through Authroizer while SocialPlatform is set to succeed, ask, cancel or fail, and
 * checks whether the player gets in, gets an error code or faces an alert. The last test changes
 * the stored memid during a game, which must stop the player for good.
 */
#include "net/QarvelConnecter.h"

#include "api/Client.h"
#include "data/SelfStatus.h"
#include "data/tables/Status.h"
#include "data/tables/User.h"
#include "net/Authroizer.h"
#include "platform/window/AlertDialogs.h"

namespace {

using Login = SocialPlatform::Login;

struct QarvelConnecterTest : Client {
    // Sums up a login after 5 frames. A call still running is waiting for the player, so the title
    // of the open alert is given, or "waits" if there is none.
    static std::string logIn() {
        const auto call =
            std::make_shared<CallAPI>(Authroizer::getInstance(), [] { Authroizer::getInstance().qarvelLogin(); });
        call->execute();
        RunLoop::instance().advanceFrames(5);
        if (call->isExecuting()) {
            return AlertDialogs::instance().current() ? AlertDialogs::instance().current()->title : "waits";
        }
        return call->isCompleted() ? "in" : call->errorCode();
    }
    SocialPlatform& platform = SocialPlatform::instance();
};

TEST_F(QarvelConnecterTest, LogsInAsThePlatformSays) {
    EXPECT_EQ(logIn(), "in");
    platform.login = Login::REQUIRED;
    EXPECT_EQ(logIn(), "in") << "through the platform's dialog";
    // The login is still REQUIRED here, so the dialog is shown again and this time its cancelling
    // ends the call with 400.
    platform.loginDialog = Login::CANCELLED;
    EXPECT_EQ(logIn(), "400");
    EXPECT_TRUE(QarvelConnecter::initialize().splashCompleted);
}

TEST_F(QarvelConnecterTest, WithoutThePlatformOnlyAKnownPlayerGoesOn) {
    platform.login = Login::ERROR;
    EXPECT_EQ(logIn(), "in");
    // Without the stored Status there is no known player, and the same platform error now leads to
    // an alert.
    Status().del();
    EXPECT_EQ(logIn(), "ログインエラー");
    // The platform recovers before the button is pressed, so the new attempt succeeds and no alert
    // comes back.
    platform.login = Login::COMPLETED;
    AlertDialogs::instance().press(0);
    RunLoop::instance().advanceFrames(5);
    EXPECT_FALSE(AlertDialogs::instance().current());
}

TEST_F(QarvelConnecterTest, StopsWhenAnotherAccountComes) {
    logIn();
    QarvelConnecter::initialize().isGameStarted = true;
    Status().update({}, {{"memid", "somebody else"}});
    QarvelConnecter::initialize().loginCheck();
    // Pressing the button doesn't get rid of the alert: it's there again each time.
    for (int closing = 0; closing < 3; ++closing) {
        RunLoop::instance().advanceFrames(5);
        ASSERT_TRUE(AlertDialogs::instance().current());
        EXPECT_EQ(AlertDialogs::instance().current()->title, "アカウントエラー");
        AlertDialogs::instance().press(0);
    }
}

}  // namespace
