#include "MapTest.h"
#include "api/UpdateAPI.h"
#include "data/BannerType.h"
#include "media/BannerTextures.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/Clock.h"
#include "platform/window/Window.h"
#include "player/VisibleParts.h"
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

TEST_F(MapTest, NewsOfTheServerDoNotKeepTheBannersOut) {
    enterMap();
    RootView& root = game->rootView();
    const auto isSeen = [] {
        const TexturePtr& banner = BannerTextures::all.at(std::string(BannerType::DAILY_SCRATCH));
        return placeOf(Stage::instance().root(), banner).x < Param::CONTENT_W;
    };
    root.hideBannerArea();
    wait(1);
    ASSERT_FALSE(isSeen());
    root.showBannerArea();
    root.updateBanners(false);
    wait(2);
    EXPECT_TRUE(isSeen());
}

// The banners' lines of text run for as long as the map is in front.
TEST_F(MapTest, BehindAWindowNothingMoves) {
    const Window window({.width = 64, .height = 96, .isHidden = true});  // drawn in no time
    if (!window.isOpen()) GTEST_SKIP() << "no GPU, not even a simulated one";
    enterMap();
    int drawn = 0;
    Stage::instance().present = [&] { ++drawn; };
    const auto drawnInASecond = [&] {
        drawn = 0;
        wait(1);
        return drawn;
    };
    const auto runsSoon = [&] {
        for (int patience = 10; patience > 0; --patience) {
            if (drawnInASecond() == 60) return true;
        }
        return false;
    };
    EXPECT_TRUE(runsSoon());
    windows().showSettingWindow();
    wait(2);
    EXPECT_EQ(drawnInASecond(), 0);
    answer(false);
    EXPECT_TRUE(runsSoon());
    game.reset();
    freeReleased();
}

}  // namespace
