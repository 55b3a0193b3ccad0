/*
 * Checks where the banners beside the map stand, when they hide and when they move. The tests read
 * places from the drawn stage, so each change needs a wait before the next look. Faults of the
 * test server hold back its time or its pictures, and tellTime() lifts them and wakes the game
 * again. The last test counts drawn pictures instead of places.
 */
#include "MapTest.h"
#include "api/ScratchAPI.h"
#include "api/UpdateAPI.h"
#include "data/BannerType.h"
#include "data/OnetimeItemId.h"
#include "data/ServerClock.h"
#include "map/StarLevelBanner.h"
#include "media/BannerTextures.h"
#include "net/APIURLEnum.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/Clock.h"
#include "platform/window/Window.h"
#include "player/VisibleParts.h"
#include "server/Day.h"

namespace {

struct BannerAreaTest : MapTest {
    // From the top, or 0 for one that can't be seen.
    static double placeOfBanner(std::string_view id) try {
        const Point place = placeOf(Stage::instance().root(), BannerTextures::all.find(id)->second);
        // A banner beyond the right edge gives 0, just like one that isn't on the stage, for which
        // the search throws.
        return place.x < Param::CONTENT_W ? place.y : 0;
    } catch (const std::runtime_error&) {
        return 0;
    }
    using Places = std::pair<double, double>;
    static Places ofEventsAndWeek() {
        return {placeOfBanner(BannerType::SPECIAL_STAGE), placeOfBanner(BannerType::WEEKLY_MISSION)};
    }
    // The map comes back while the server doesn't tell its time.
    void comeBackWithoutTime(const Fault& fault) {
        // The fault comes before the activation, so that what the game asks on waking already
        // meets it.
        server.server.misbehave(fault);
        RunLoop::instance().dispatchEventWith(RunLoop::ACTIVATE);
        game->rootView().hideBannerArea();
        wait(1);
        game->rootView().showBannerArea();
        wait(2);
    }
    void tellTime() {
        server.server.behave();
        RunLoop::instance().dispatchEventWith(RunLoop::ACTIVATE);
        wait(1);
    }
};

TEST_F(BannerAreaTest, WhoLeavesItOpenOvernightHearsOfTheNewWeek) {
    enterMap();
    const auto text = [] { return UpdateAPI::getInstance().getContext()->weeklyMissionTicker; };
    const std::string lastWeek = text();
    // A jump of seven days with no activation: the game has to notice the new week by itself while
    // it runs.
    Clock::instance().setSinceEpoch(Clock::instance().sinceEpoch() + 7 * DAY);
    wait(5);
    EXPECT_NE(text(), lastWeek);
}

TEST_F(BannerAreaTest, NewsOfTheServerDoNotKeepTheBannersOut) {
    enterMap();
    RootView& root = game->rootView();
    root.hideBannerArea();
    wait(1);
    // Makes sure that the banner was really gone, or the last check would prove nothing.
    ASSERT_EQ(placeOfBanner(BannerType::DAILY_SCRATCH), 0);
    root.showBannerArea();
    // Called with no wait after showBannerArea(), so the update falls while the banners are still
    // on their way in.
    root.updateBanners(false);
    wait(2);
    EXPECT_GT(placeOfBanner(BannerType::DAILY_SCRATCH), 0);
}

TEST_F(BannerAreaTest, TheItemForTheNextPlayHidesWithThemAndCoversNothing) {
    enterMap();
    const DisplayObject& item = ScratchAPI::getInstance().getOnetimeItemIcon();
    const auto starLevel = [] {
        const DisplayObject* found = nullptr;
        eachVisiblePart(Stage::instance().root(), [&](DisplayObject& part) {
            if (dynamic_cast<StarLevelBanner*>(&part)) found = &part;
        });
        return found->boundsIn(Stage::instance().root());
    };
    ScratchAPI::getInstance().setOnetimeItem(OnetimeItemId::TURN_1);
    const Rectangle place = item.boundsIn(Stage::instance().root());
    // The banner's lower edge may touch the item's upper edge, but not pass it: from 40 with a
    // height of 60, the item has to begin at 100 or below.
    EXPECT_LE(starLevel().y + starLevel().height, place.y);

    RootView& root = game->rootView();
    root.hideBannerArea();
    // An update while the area is hidden must not bring the item back.
    root.updateBanners(false);
    wait(1);
    EXPECT_FALSE(item.isVisible());
    root.showBannerArea();
    wait(1);
    EXPECT_TRUE(item.isVisible());
}

TEST_F(BannerAreaTest, ThatOfEventsComesWithTheServersTime) {
    enterMap();
    const Places places = ofEventsAndWeek();
    ASSERT_GT(places.first, 0);
    ASSERT_GT(places.second, places.first);
    const std::string path(APIURLEnum::SERVER_TIME);
    for (const Fault& fault : {Fault{.kind = Fault::Kind::SILENT, .path = path},
                               Fault{.kind = Fault::Kind::STATUS, .path = path, .number = 500},
                               Fault{.kind = Fault::Kind::SLOW, .path = path, .number = 10'000}}) {
        comeBackWithoutTime(fault);
        // The week's banner moves up into the free place: from 100 and 180 it becomes 0 and 100.
        EXPECT_EQ(ofEventsAndWeek(), Places(0, places.first));
        tellTime();
        EXPECT_EQ(ofEventsAndWeek(), places);
    }
    // The server answers well here; the known time alone is changed, and the banner has to go
    // without a return to the map.
    serverClock::set(0);
    EXPECT_EQ(ofEventsAndWeek(), Places(0, places.first)) << "no event is on";
    tellTime();
    EXPECT_EQ(ofEventsAndWeek(), places);
}

TEST_F(BannerAreaTest, TheTimeMayComeWhileTheirPicturesAreFetched) {
    enterMap();
    const Places places = ofEventsAndWeek();
    comeBackWithoutTime({.kind = Fault::Kind::SILENT, .path = std::string(APIURLEnum::SERVER_TIME)});
    server.server.behave();
    // behave() has ended the silence about the time; from here on it is the pictures that take
    // long.
    server.server.misbehave({.kind = Fault::Kind::SLOW, .number = 3000});
    game->rootView().updateBanners(false);
    // Lets the questions for the pictures set out while the server is slow, since tellTime() makes
    // it behave again. Without this wait nothing would overlap.
    wait(0.1);
    tellTime();
    // The time is known by now, but 1.1 seconds after the update the pictures are still missing,
    // so the place stays empty until they come.
    EXPECT_EQ(ofEventsAndWeek(), Places(0, places.first));
    wait(3);
    EXPECT_EQ(ofEventsAndWeek(), places);
}

// The banners' lines of text run for as long as the map is in front.
TEST_F(BannerAreaTest, BehindAWindowNothingMoves) {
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
            // 60 pictures in a second mean that one is drawn at each step. Up to ten seconds are
            // allowed for the map to settle into this.
            if (drawnInASecond() == 60) return true;
        }
        return false;
    };
    EXPECT_TRUE(runsSoon());
    windows().showSettingWindow();
    wait(2);
    // Not one picture may be drawn, so anything still moving behind the window fails this.
    EXPECT_EQ(drawnInASecond(), 0);
    answer(false);
    EXPECT_TRUE(runsSoon());
    // The window is a local of this test and the game belongs to the fixture, which outlives it.
    // So the game is let go first, while the window is still there.
    game.reset();
    freeReleased();
}

}  // namespace
