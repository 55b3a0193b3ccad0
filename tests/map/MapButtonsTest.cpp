/*
 * Taps the buttons and banners of the map in a running game and checks which window is in front
 * afterwards. Buttons are looked up by their picture, so the tests do not depend on where they
 * lie. The later tests tap, or ask for a window, while another one is leaving or still being
 * fetched. There the short waits matter: they end in the middle of a change.
 */
#include "MapTest.h"
#include "api/StatusAPI.h"
#include "data/BannerType.h"
#include "media/BannerTextures.h"
#include "platform/drawing/Stage.h"
#include "player/VisibleParts.h"
#include "ui/Loading.h"

namespace {

struct MapButtonsTest : MapTest {
    MapButtonsTest() : MapTest(20) {}  // the harder stages are announced later
};

TEST_F(MapButtonsTest, EachButtonLeadsWhereItSays) {
    enterMap();
    // The window is closed again before the next picture is tried, so what front tells belongs to
    // the tap just made.
    const auto leadsTo = [this](const auto& picture, std::string_view window) {
        finger::drag({placeOf(Stage::instance().root(), picture)});
        wait(4);
        EXPECT_EQ(front(), window);
        answer(false);
    };
    for (const auto& [picture, window] : {std::pair("navigation_shop_button", WindowId::SHOP),
                                          {"navigation_message_button", WindowId::MESSAGE},
                                          {"navigation_map_button", WindowId::MAP},
                                          {"navigation_status_button", WindowId::STATUS},
                                          {"navigation_skin_button", WindowId::SKIN},
                                          {"navigation_life_button", WindowId::LIFE},
                                          {"navigation_setting_button", WindowId::SETTING},
                                          {"qarvel_community_basic", WindowId::CAMPAIGN}}) {
        leadsTo(picture, window);
    }
    for (const auto& [banner, window] : {std::pair(BannerType::SPECIAL_STAGE, WindowId::SPECIAL_STAGE),
                                         {BannerType::WEEKLY_MISSION, WindowId::WEEKRY_INTRO},
                                         {BannerType::DAILY_SCRATCH, WindowId::DAILY_SCRATCH_START}}) {
        leadsTo(BannerTextures::all.at(std::string(banner)), window);
    }
}

TEST_F(MapButtonsTest, NothingOpensUnderAWindowThatTakesThePlaceOfAnother) {
    enterMap();
    windows().showShopWindow();
    wait(2);
    // The status window takes the place of the shop, and the tap 0.2 seconds later falls into that
    // change. A count of 1 at the end shows that the shop has gone and that the map window was not
    // put on top.
    windows().showStatusWindow();
    wait(0.2);
    finger::drag({placeOf(Stage::instance().root(), "navigation_map_button")});
    wait(3);
    EXPECT_EQ(front(), WindowId::STATUS);
    EXPECT_EQ(windows().windowCount(), 1);
}

TEST_F(MapButtonsTest, NoneLeadsAwayFromAPlayThatFollowsAnItemOnTrial) {
    enterMap();
    StatusAPI::getInstance().updateTryItem(1);
    // With an item on trial, three losses on level 20 make the play button lead to the window for
    // trying it, which the rest of the test needs.
    for (int loss = 0; loss < 3; ++loss) StatusAPI::getInstance().updateLatestStageFlaild(20);
    windows().showGameStartWindow(LevelAPI::getInstance().getLevel(20));
    wait(2);
    finger::drag({placeOf(Stage::instance().root(), "window_game_start_button_label_play")});
    wait(2);
    ASSERT_EQ(front(), WindowId::TRY_ITEM);
    game->rootView().showFooter();  // as the end of an event's play does
    wait(1);
    // Not answer, because that waits three seconds; the tap has to come while the window is still
    // leaving.
    windows().topWindow()->requireClosing(true);
    wait(0.4);
    finger::drag({placeOf(Stage::instance().root(), "navigation_map_button")});
    wait(3);
    EXPECT_EQ(front(), "");
}

TEST_F(MapButtonsTest, WhatComesByItselfWaitsForAWindowThatIsStillFetched) {
    enterMap();
    Loading::instance().show();
    // No window is open, yet the dialog must not come, since the loading sign counts as one on its
    // way. The status window, opened right after the sign has gone, comes first, and the dialog
    // follows when it is closed.
    windows().whenAllClosed(windows(), [this] { windows().showErrorDialog(""); });
    wait(1);
    EXPECT_EQ(windows().windowCount(), 0);
    Loading::instance().hide();
    windows().showStatusWindow();
    wait(2);
    EXPECT_EQ(front(), WindowId::STATUS);
    answer(false);
    EXPECT_EQ(front(), WindowId::ERROR);
}

// The splash for newly opened stages has hidden it.
TEST_F(MapButtonsTest, TheMenuComesBackHoweverTheAreasLeave) {
    enterMap();
    game->rootView().hideFooter();
    windows().showMapWindow({0});
    wait(1);
    windows().showErrorDialog("通信エラー");
    wait(0.1);
    windows().showShopWindow();  // takes both away, without a move of the one behind
    wait(3);
    // placeOf throws when the picture is not to be seen, so finding the button is the whole check.
    EXPECT_NO_THROW(placeOf(Stage::instance().root(), "navigation_shop_button"));
}

}  // namespace
