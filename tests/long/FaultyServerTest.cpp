/*
 * Touches the map at random places while the server fails, and checks that nothing stays locked
 * afterwards. Touches, faults, leaps of the clock and odd answers all draw from one seeded
 * generator, so a seed stands for a whole course of play. At the end the server behaves again and
 * gets a minute to let everything settle before the checks.
 */
#include "OddHttp.h"
#include "map/MapTest.h"
#include "platform/drawing/MissingContent.h"
#include "platform/flow/Clock.h"
#include "platform/window/AlertDialogs.h"
#include "server/Day.h"
#include "ui/Loading.h"

namespace {

// A whole game in hasty hands, with a server that fails in every way.
class FaultyServerTest : public MapTest, public testing::WithParamInterface<unsigned> {
protected:
    void fail() {
        using Kind = Fault::Kind;
        constexpr Kind KINDS[]{Kind::STATUS,  Kind::SLOW,      Kind::SILENT, Kind::EMPTY,
                               Kind::RUBBISH, Kind::CUT_SHORT, Kind::REFUSED};
        // The initializers are evaluated in their written order, so the draws are the same for the
        // same seed. A fault lasts for one to four times.
        server.server.misbehave({.kind = KINDS[below(std::size(KINDS))],
                                 .times = static_cast<int>(below(4)) + 1,
                                 .text = "errors.none",
                                 .number = below(2) == 0 ? 500 : 2000});
    }
    static void closeDialog(std::size_t button) {
        if (AlertDialogs::instance().current()) AlertDialogs::instance().press(static_cast<int>(button));
    }
};

TEST_P(FaultyServerTest, LocksNothing) {
    server.link("twitter");
    for (const char* type : {"R", "E", "S", "O", "U", "C", "M"}) server.sendMessage(type);
    chance.seed(GetParam());
    enterMap();
    // Even seeds also get answers with odd content. The exchange comes after entering the map, so
    // the entry itself still gets sensible ones.
    if (GetParam() % 2 == 0) Http::replace(std::make_unique<OddHttp>(server.server));
    for (int touch = 0; touch < 3000; ++touch) {
        // Waits 0 to 39 frames, on average about ten: the inner draw sets the limit of the outer
        // one and so favours short waits. With 0 two touches follow at once.
        RunLoop::instance().advanceFrames(static_cast<int>(below(below(40) + 1)));
        closeDialog(below(2));
        // In 3000 touches this makes about 75 faults, 50 recoveries and ten leaps of up to 30
        // hours.
        if (below(40) == 0) fail();
        if (below(60) == 0) server.server.behave();
        if (below(300) == 0) {
            Clock::instance().setSinceEpoch(Clock::instance().sinceEpoch() +
                                            static_cast<std::int64_t>(below(30) * HOUR));
        }
        // The factor makes doubles of the whole numbers, which the braces would not convert by
        // themselves.
        finger::drag({{below(640) * 1.0, below(960) * 1.0}});
    }
    server.server.behave();
    for (int second = 0; second < 60; ++second) {
        closeDialog(0);
        wait(1);
    }
    EXPECT_TRUE(game->rootView().isTouchable());
    // A loading display may remain only while a dialog is open.
    EXPECT_TRUE(!Loading::instance().isShown() || AlertDialogs::instance().current()) << front();
    missingContent::forget();  // nobody has drawn what a senseless answer names
}

INSTANTIATE_TEST_SUITE_P(Hands, FaultyServerTest, testing::Values(1U, 2U, 3U, 21U, 83U, 134U));

}  // namespace
