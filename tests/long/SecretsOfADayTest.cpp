/*
 * Plays through a Friday and the day after while everything written to stdout and stderr is copied
 * to a file, then searches that log and the kept files for secrets. Secrets are gathered at each
 * frame from the moment Velmoran is initialized, so that those of the first session are still
 * known at the end. The player visits windows that talk to the server or the networks, with and
 * without faults, because failures are what gets logged.
 */
#include <unistd.h>

#include <array>
#include <cstdio>

#include "api/ApiUtil.h"
#include "api/StatusAPI.h"
#include "app/GameTest.h"
#include "platform/flow/Clock.h"
#include "platform/window/AlertDialogs.h"
#include "player/TestBrowser.h"
#include "player/Traveller.h"
#include "social/FacebookApiUtil.h"
#include "social/Secrets.h"
#include "social/TwitterApiUtil.h"
#include "ui/BaseWindow.h"
#include "ui/IRootView.h"
#include "weekly/WeeklyApiUtil.h"

namespace {

// In milliseconds. FRIDAY is 04:00 UTC, so 25 hours later it is Saturday in UTC as well.
constexpr std::int64_t HOUR = 60 * 60 * 1000, FRIDAY = 1'417'752'000'000;

// Keeps a copy of all that the program says. It is still heard as it comes, with the reason when the test fails.
class Eavesdropper {
public:
    // The copier has been started before this body runs, so tee still has the real stdout for its
    // own output. Started after dup2, it would write into its own input. The flush sends older
    // text to where it belongs.
    Eavesdropper() {
        std::fflush(stdout);
        for (const int stream : STREAMS) dup2(fileno(_copier), stream);
    }
    // Both streams must leave the pipe before pclose, which waits for tee, and tee ends only when
    // nobody can write to it any more. Only then is the file complete.
    std::string end() {
        std::fflush(stdout);
        // Stream 1 was kept at index 0 and stream 2 at index 1.
        for (const int stream : STREAMS) dup2(_before[stream - 1], stream);
        pclose(_copier);
        return Files::player().read(NAME).value_or("");
    }

private:
    static constexpr std::array STREAMS{STDOUT_FILENO, STDERR_FILENO};
    static constexpr const char* NAME = "said";

    std::array<int, 2> _before{dup(STDOUT_FILENO), dup(STDERR_FILENO)};
    std::FILE* _copier = popen(("tee '" + (Files::player().folder() / NAME).string() + "'").c_str(), "w");
};

// A player on a Friday and the day after: with both networks, friends, pages, a server that fails, and two starts.
struct SecretsOfADay : GameTest, Owner {
    SecretsOfADay() {
        Clock::instance().setSinceEpoch(FRIDAY);
        ARDatabase::instance().keepInFiles();
        RunLoop::instance().addEventListener(RunLoop::ENTER_FRAME, *this, [this](const Event&) {
            if (Velmoran::initialized()) secrets.learn();
        });
    }
    // Up to the map, with nothing open.
    void travel(int levels) {
        EXPECT_TRUE(player.travelTo(StatusAPI::getInstance().getNormalCleardLevel() + levels))
            << "stopped in the window '" << windows()._currentWindowId << "'";
        RunLoop::instance().advanceFrames(900);
        closeAll();
        // Ends only this function when it fails; the test itself goes on.
        ASSERT_GE(IRootView::instance().getCurrentAreaID(), 0);
    }
    // At most 20 windows, with 90 frames for each to go, so one that stays can't hang the test.
    void closeAll() {
        for (int patience = 20; windows().topWindow() && patience > 0; --patience) {
            windows().topWindow()->requireClosing(false);
            RunLoop::instance().advanceFrames(90);
        }
    }
    // A dialog counts as well as a window, since a failed request may show just that. Dialogs are
    // pressed away first, then the windows are closed.
    void look(const std::function<void()>& open) {
        open();
        RunLoop::instance().advanceFrames(300);
        EXPECT_TRUE(windows().topWindow() || AlertDialogs::instance().current());
        while (AlertDialogs::instance().current()) AlertDialogs::instance().press(0);
        closeAll();
    }

    Secrets secrets{server};
    Traveller player;
};

TEST_F(SecretsOfADay, StandInNoLogAndInNoFile) {
    // Made before start(), so that the first words of the game are heard too.
    Eavesdropper eavesdropper;
    start();
    travel(12);
    look([this] {
        TwitterApiUtil::instance().login(&windows(), RouteId::SETTING, {});
        RunLoop::instance().advanceFrames(120);
        EXPECT_TRUE(testBrowser::follow(server, 1));
    });
    travel(3);
    look([this] { ApiUtil::checkAndOpenNews(windows(), true); });
    look([this] { ApiUtil::checkAndOpenCampaignEvent(windows(), true); });
    look([this] { WeeklyApiUtil::openWeeklyStage(windows()); });
    look([this] { windows().showLifeRequestWindow(); });
    look([this] { windows().showMessageWindow(); });
    server.server.misbehave({.kind = Fault::Kind::STATUS, .path = "/static/html/campaign.html", .number = 500});
    look([this] { ApiUtil::checkAndOpenCampaignEvent(windows(), true); });
    for (const Fault::Kind kind : {Fault::Kind::STATUS, Fault::Kind::REFUSED, Fault::Kind::EMPTY, Fault::Kind::RUBBISH,
                                   Fault::Kind::WRONG_KEY, Fault::Kind::CUT_SHORT, Fault::Kind::WRONG_LENGTH}) {
        // Stays in force for both windows, until behave() clears it for the next kind.
        server.server.misbehave({.kind = kind, .text = "errors.none", .number = 500});
        look([this] { ApiUtil::checkAndOpenNews(windows(), true); });
        look([this] { windows().showMessageWindow(); });
        server.server.behave();
    }

    Clock::instance().setSinceEpoch(Clock::instance().sinceEpoch() + 25 * HOUR);  // the session has ended
    end();
    start();
    travel(2);
    Sharing::instance().loginOutcome = Sharing::LOGGED_IN;
    look([this] { FacebookApiUtil::login(&windows(), RouteId::SETTING, {}); });
    travel(1);
    // Ends before the checks, so that their own messages don't get into the log.
    const std::string log = eavesdropper.end();

    // This and the next check keep the search from passing for nothing: there must be secrets to
    // look for, and a log that has really been written.
    EXPECT_GE(secrets.count(), 8U) << "two sessions, Twitter's question, keys and the game's own, Facebook's token";
    EXPECT_NE(log.find("campaign.html"), std::string::npos) << "pages that can't be shown are logged";
    secrets.expectNoneIn(log, "the log");
    secrets.expectNoneKept();
}

}  // namespace
