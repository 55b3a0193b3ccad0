/*
 * Checks what winning a level can bring on the map: a skin, the harder stages of an area, and the
 * present for finishing those. Rewards are built from a level result and handed out as commands,
 * which run on while their splashes and windows are shown, so the tests look at both the stored
 * state and the front window as time passes. The fixture holds a root view that reports area 0,
 * the area the tests are about.
 */
#include "map/AreaRewards.h"

#include "../ui/VisibleTexts.h"
#include "HardMode.h"
#include "WindowsTest.h"
#include "api/ExtraStageInfoAPI.h"
#include "api/ItemAPI.h"
#include "api/SkinAPI.h"
#include "api/StatusAPI.h"
#include "data/AnnounceData.h"
#include "data/ItemID.h"
#include "data/Param.h"
#include "data/SkinContext.h"
#include "data/tables/ExtraStageInfo.h"
#include "media/StringBuilder.h"
#include "platform/window/AlertDialogs.h"
#include "ui/IRootView.h"
#include "windows/SkinApiUtil.h"

namespace {

// What a map would say.
struct MapOfJapan : IRootView {
    MapOfJapan() { becomeInstance(); }
    int getCurrentAreaID() const override { return 0; }
};

struct AreaRewardsTest : WindowsTest {
    // Replaces the data on harder stages with a single entry for area 0, which exists and needs
    // the given number of stars.
    static void offerHarderStages(int stars) {
        ExtraStageInfoAPI::getInstance().setExtraStageInfoData(
            Json::array({Json::object({{"area_id", 0}, {"existence", 1}, {"necessity_stars", stars}})}));
    }
    // The mode is copied from Param at the time of the call, so a test of harder stages has to
    // switch it on first.
    static LevelResultContext won(int level) {
        LevelResultContext result;
        result.levelID = level;
        result.status = LevelResultType::CLEAR;
        result.isExtraStageMode = Param::extraStageMode;
        return result;
    }
    std::string front() const { return windows._currentWindowId; }
    MapOfJapan root;
};

TEST_F(AreaRewardsTest, ASkinIsWonOnceAndMayBeGivenUp) {
    // Counts the calls of the ending callback: none while the player is still being asked, and one
    // after the skin is given up.
    int ends = 0;
    const auto win = [&] {
        SkinApiUtil::openAreaSkin(windows, 0, [&ends] { ++ends; });
        wait(5);
    };
    server.setOff(true);
    win();
    wait(40);
    ASSERT_EQ(front(), WindowId::MESSAGE_RECEIVED_REQUEST);
    EXPECT_EQ(ends, 0);
    // False declines another attempt and brings the second question; true then confirms giving up.
    windows.topWindow()->requireClosing(false);
    wait(2);
    ASSERT_EQ(front(), WindowId::MESSAGE_RECEIVED_REQUEST);  // really not?
    windows.topWindow()->requireClosing(true);
    wait(2);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(front(), "");
}

TEST_F(AreaRewardsTest, EnoughStarsOpenTheHarderStagesOfAnArea) {
    newPlayer::reach(25);
    offerHarderStages(74);
    // The player has fewer than 74 stars, so there is nothing to open, and level 3 brings no skin.
    AreaRewards few(windows, won(3));
    EXPECT_EQ(few.openHarderStages(), nullptr);
    EXPECT_EQ(few.winSkin(), nullptr);

    // Lowering the need to 40 in the table puts it within reach without further plays. The
    // announcement is reserved by hand, for the dialogs at the end of the test.
    ExtraStageInfo().update({{"area_id", 0}}, {{"necessity_stars", 40}});
    ExtraStageInfoAPI::getInstance().setExistenceAnnounceStatus(0, AnnounceData::ANNOUNCE_RESERVATION);
    AreaRewards enough(windows, won(3));
    const CommandPtr opening = enough.openHarderStages();
    ASSERT_TRUE(opening);
    opening->execute();
    wait(2);
    EXPECT_EQ(front(), WindowId::EXSPLASH);
    // The area is already open while the splash still runs; the command itself ends later.
    EXPECT_TRUE(StatusAPI::getInstance().getIsOpenedExtraArea(0));
    wait(8);
    EXPECT_FALSE(opening->isExecuting());

    // Two dialogs come one after the other, the second once the first is answered. After both, no
    // announcement may be left to be shown again.
    enough.showOpenedArea();
    wait(6);
    EXPECT_EQ(front(), WindowId::MAP);
    ASSERT_TRUE(AlertDialogs::instance().current());
    EXPECT_EQ(AlertDialogs::instance().current()->title, "激ムズステージ追加");
    AlertDialogs::instance().press(0);
    wait(1);
    ASSERT_TRUE(AlertDialogs::instance().current());
    EXPECT_EQ(AlertDialogs::instance().current()->message,
              "「激ムズ日本エリア」\nが解放されたぞ！\nさっそくチャレンジじゃ！");
    AlertDialogs::instance().press(0);
    wait(1);
    EXPECT_FALSE(ExtraStageInfoAPI::getInstance().checkHasAnnounce());
}

TEST_F(AreaRewardsTest, TheLastHarderStageOfAnAreaBringsItsPresentOnce) {
    // Has to stand before won(), which reads the mode, and stays in force for both plays.
    const HardMode mode;
    const auto coins = [] { return ItemAPI::getInstance().getItem(ItemID::LIFE_COIN).totalCount; };
    const int before = coins();
    // The second play celebrates in full but adds no coins: the count is three above the start
    // after both rounds, not six.
    for (int plays = 0; plays < 2; ++plays) {
        AreaRewards rewards(windows, won(24));
        ASSERT_TRUE(rewards.endsHarderArea());
        rewards.askForGift()->execute();
        wait(2);
        EXPECT_EQ(coins(), before + 3);
        const CommandPtr end = rewards.celebrateHarderArea();
        end->execute();
        wait(1);
        EXPECT_EQ(front(), WindowId::EXSPLASH_CLEAR);
        wait(6);
        EXPECT_EQ(front(), WindowId::CLEAR_EXTRA_STAGE);
        // The command lasts until this window is closed, so whatever waits for it cannot start
        // earlier.
        windows.topWindow()->requireClosing(false);
        wait(1);
        EXPECT_FALSE(end->isExecuting());
    }
}

TEST_F(AreaRewardsTest, SkinsThatWereGivenUpAreWonWhenTheListOpens) {
    newPlayer::reach(150);
    SkinApiUtil::getSkinList(windows);
    wait(5);
    EXPECT_EQ(front(), WindowId::SKIN);
    EXPECT_EQ(visibleTexts(*windows.topWindow()), StringBuilder::errorGetSkinListFailed())
        << "nobody has told which skins there are";
    std::string skins;
    SkinAPI& api = SkinAPI::getInstance();
    // The list is asked for a second time, directly, because the window could show just an error
    // text. It holds a skin for each of three areas, though none was won in a window.
    const auto answer = ask(api, [&api] { api.getSkin(); });
    for (const auto& skin : answer->completeEvent()->collection()) {
        skins += dynamic_cast<const SkinContext&>(*skin).skinID + " ";
    }
    EXPECT_EQ(skins, "0_area_0 0_area_1 0_area_2 ");
}

}  // namespace
