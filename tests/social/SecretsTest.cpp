#include <filesystem>

#include "../windows/WindowsTest.h"
#include "api/UserAPI.h"
#include "data/CoreConfig.h"
#include "data/SelfStatus.h"
#include "data/tables/ARDatabase.h"
#include "platform/data/Files.h"
#include "platform/data/Settings.h"
#include "platform/services/Sharing.h"
#include "player/TestBrowser.h"
#include "social/FacebookApiUtil.h"
#include "social/TwitterApiUtil.h"

namespace {

// All that stands in the tables of the game's databases.
std::string databases() {
    SqlDatabase& database = ARDatabase::instance().open();
    std::string all;
    for (const Json& schema : database.rows("PRAGMA database_list")) {
        const std::string name = schema["name"].toText();
        for (const Json& table : database.rows("SELECT name FROM " + name + ".sqlite_master WHERE type = 'table'")) {
            for (const Json& row : database.rows("SELECT * FROM " + name + ".\"" + table["name"].toText() + "\"")) all += row.write() + "\n";
        }
    }
    return all;
}

struct SecretsTest : WindowsTest {
    SecretsTest() {
        ask(UserAPI::getInstance(), [] { UserAPI::getInstance().getUserData(); });
    }
    template <class Link>
    void link(Link start) {
        bool isOver = false;
        start(OnResult{*this, [&isOver](bool) { isOver = true; }});
        for (int second = 0; second < 60 && !isOver; ++second) {
            wait(1);
            if (TwitterApiUtil::instance().state() == TwitterApiUtil::STATE_INVOKE && second > 1) testBrowser::follow(server, 1);
            if (windows.topWindow() && second % 3 == 2) windows.topWindow()->requireClosing(true);
        }
        EXPECT_TRUE(isOver);
    }
};

TEST_F(SecretsTest, KeysStandInNoLogAndInNoDatabase) {
    testing::internal::CaptureStderr();
    testing::internal::CaptureStdout();
    TwitterApiUtil& twitter = TwitterApiUtil::instance();
    link([&](const OnResult& then) { twitter.login(&windows, RouteId::SETTING, then); });
    const UserAPI::Token token = UserAPI::getInstance().getAccessToken();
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
    const std::string log = testing::internal::GetCapturedStderr() + testing::internal::GetCapturedStdout();

    EXPECT_NE(log.find("missing.html"), std::string::npos) << log;
    const std::string kept = databases();
    EXPECT_NE(kept.find("たびびと"), std::string::npos) << "the search finds nothing";
    const std::string secrets[]{token.key, token.secret, SelfStatus::getInstance().session.sessionID(), Sharing::instance().accessToken(),
                                Settings::instance().text("twitter.consumerSecret")};
    for (const std::string& secret : secrets) {
        ASSERT_FALSE(secret.empty());
        EXPECT_EQ(log.find(secret), std::string::npos) << log;
        EXPECT_EQ(kept.find(secret), std::string::npos);
    }
    // Outside of the protected store nothing of it lies in the player's folder.
    for (const auto& file : std::filesystem::recursive_directory_iterator(Files::player().folder())) {
        if (!file.is_regular_file()) continue;
        const std::string content = Files(file.path().parent_path()).read(file.path().filename().string()).value_or("");
        for (const std::string& secret : secrets) EXPECT_EQ(content.find(secret), std::string::npos) << file.path();
    }
}

}  // namespace
