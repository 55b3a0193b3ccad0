#include "MapTest.h"
#include "api/UpdateAPI.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/Clock.h"
#include "platform/window/Window.h"
#include "server/Day.h"

namespace {

TEST_F(MapTest, WhoLeavesItOpenOvernightHearsOfTheNewWeek) {
    enterMap();
    const auto text = [] { return UpdateAPI::getInstance().getContext()->weeklyMissionTicker; };
    const std::string lastWeek = text();
    Clock::instance().setSinceEpoch(Clock::instance().sinceEpoch() + 7 * DAY);
    wait(5);
    EXPECT_NE(text(), lastWeek);
}

// The banners' lines of text run for as long as the map is in front.
TEST_F(MapTest, BehindAWindowNothingMoves) {
    const Window window({.isHidden = true});
    if (!window.isOpen()) GTEST_SKIP() << "no GPU, not even a simulated one";
    enterMap();
    int drawn = 0;
    Stage::instance().present = [&] { ++drawn; };
    const auto drawnIn = [&](double seconds) {
        drawn = 0;
        wait(seconds);
        return drawn;
    };
    EXPECT_GT(drawnIn(5), 100);
    windows().showSettingWindow();
    wait(3);
    EXPECT_EQ(drawnIn(5), 0);
    answer(false);
    EXPECT_GT(drawnIn(5), 100);
    game.reset();
    freeReleased();
}

}  // namespace
