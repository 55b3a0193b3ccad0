/*
 * Checks the way past a checkpoint: what opens it, where the player's head stands afterwards and
 * which window follows. Most tests set the id of a paid checkpoint before the map is entered, and
 * the map then opens the gate once its window is answered. Until that has succeeded the id stays
 * stored, so that the gate can be opened later. The last tests do the same for the harder stages
 * and for players whose data is older.
 */
#include "HardMode.h"
#include "MapTest.h"
#include "api/ApiUtil.h"
#include "api/ExtraStageInfoAPI.h"
#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "api/StatusAPI.h"
#include "data/SelfStatus.h"
#include "data/tables/CheckPoint.h"
#include "data/tables/Level.h"
#include "data/tables/Update.h"
#include "map/MapPlayerIcon.h"
#include "platform/drawing/Stage.h"
#include "player/VisibleParts.h"

namespace {

// He stands before the first checkpoint.
struct WayOnTest : MapTest {
    // The member gate cannot be used here, since the argument is worked out before the members
    // exist.
    WayOnTest() : MapTest(LevelAPI::getFromMapID(CheckPoint::fetch().front()->mapID - 1)->mapID) {
        gate = CheckPoint::fetch().front();
        StatusAPI::getInstance().setNormalHeadMapID(gate->mapID);
    }
    static bool isOpened() { return CheckPoint::fetch().front()->isOpened; }
    std::shared_ptr<CheckPointContext> gate;
};

TEST_F(WayOnTest, APaidCheckpointIsOpenedAtTheNextStart) {
    SelfStatus::getInstance().setRecoveryCheckpointId(gate->checkPointID);
    enterMap();
    ASSERT_EQ(front(), WindowId::UNLOCK_SUCCESS);
    // The window alone changes nothing. Only its answer opens the gate, moves the head behind it
    // and sets the stored id to -1.
    EXPECT_FALSE(isOpened());
    answer(true);
    wait(3);
    EXPECT_EQ(front(), WindowId::GAME_START);
    EXPECT_TRUE(isOpened());
    EXPECT_EQ(StatusAPI::getInstance().getNormalHeadMapID(), gate->nextMapID);
    EXPECT_EQ(SelfStatus::getInstance().getRecoveryCheckpointId(), -1);
}

TEST_F(WayOnTest, TheNextStageDoesNotTakeThePlaceOfTheLifeWindow) {
    SelfStatus::getInstance().setRecoveryCheckpointId(gate->checkPointID);
    LifeAPI::getInstance().setLife(0);
    enterMap();
    wait(5);
    ASSERT_EQ(front(), WindowId::LIFE);
    EXPECT_TRUE(isOpened());
    while (windows().windowCount() > 1) answer(false);  // and what is told once a day
    EXPECT_NE(front(), WindowId::GAME_START);
    // The gate is open already, but the start window for the next stage comes only after the one
    // for lives has been closed.
    answer(false);
    wait(5);
    EXPECT_EQ(front(), WindowId::GAME_START);
}

TEST_F(WayOnTest, ThePlayThatIsBegunWhileAGateOpensComesFirst) {
    SelfStatus::getInstance().setRecoveryCheckpointId(gate->checkPointID);
    enterMap();
    windows().topWindow()->requireClosing(true);
    wait(0.3);
    finger::drag({{320, 480}});  // the stage before it
    wait(1);
    ASSERT_EQ(front(), WindowId::GAME_START);
    finger::drag({{320, 690}});
    wait(5);
    EXPECT_EQ(game->rootView().newSceneId(), SceneId::GAME);
    // The play has begun before the gate was opened, so the head still stands at it. The opening
    // is made up for on the return, even from a lost play.
    EXPECT_EQ(StatusAPI::getInstance().getNormalHeadMapID(), gate->mapID);
    comeBack(gate->mapID - 1, LevelResultType::GAMEOVER);
    answer(false);
    wait(5);
    EXPECT_EQ(front(), WindowId::GAME_START);
    EXPECT_EQ(StatusAPI::getInstance().getNormalHeadMapID(), gate->nextMapID);
}

TEST_F(WayOnTest, NoTapDisturbsTheWayToTheNextStage) {
    SelfStatus::getInstance().setRecoveryCheckpointId(gate->checkPointID);
    enterMap();
    // Looked up beforehand, because the menu may be hidden on the way, and placeOf would throw
    // then.
    const Point menu = placeOf(Stage::instance().root(), "navigation_status_button");
    windows().topWindow()->requireClosing(true);
    wait(0.6);
    // Up to 100 taps, a tenth of a second apart. A window that a tap opened would end the loop too
    // and fail the check below.
    for (int patience = 100; front().empty() && patience > 0; --patience) {
        finger::drag({menu});
        wait(0.1);
    }
    EXPECT_EQ(front(), WindowId::GAME_START);
}

TEST_F(WayOnTest, WhatWasPaidForIsNotForgottenWhileTheServerIsSilent) {
    SelfStatus::getInstance().setRecoveryCheckpointId(gate->checkPointID);
    enterMap();
    server.server.misbehave({.kind = Fault::Kind::SILENT});
    answer(true);
    // The gate could not be opened, so the id must still be there for another try.
    EXPECT_EQ(SelfStatus::getInstance().getRecoveryCheckpointId(), gate->checkPointID);
}

TEST_F(WayOnTest, NothingElseOpensWhileTheServerIsAskedAboutAGate) {
    enterMap();
    const Point place = placeOf(Stage::instance().root(), "map_stage_lock_active");
    server.server.misbehave({.kind = Fault::Kind::SLOW, .path = "/message/unlockprogress", .number = 3000});
    // Two taps on the gate and one on a stage, all before the answer comes. They must open
    // nothing, and the second must not bring another window after the first is closed.
    for (const Point tapped : {place, place, {320, 480}}) {
        finger::drag({tapped});
        wait(0.5);
    }
    EXPECT_EQ(front(), "");
    wait(4);
    ASSERT_EQ(front(), WindowId::UNLOCK);
    answer(false);
    EXPECT_EQ(front(), "");
}

// He has won the first land's harder stages too, and still stands before its gate.
TEST_F(WayOnTest, BehindALandsHarderStagesTheNormalWayGoesOn) {
    const HardMode mode(false);  // puts back what the map has chosen
    StatusAPI& status = StatusAPI::getInstance();
    const int last = LevelAPI::getLastLevelIDOfArea(0), lastMapId = LevelAPI::mapIDOfLevel(last);
    for (int level = 0; level <= last; ++level) {
        Level().update({{"level_id", level}}, {{"extra_opened", 1}, {"extra_cleared", 1}});
    }
    status.setExtraClearedLevelIDOfArea(last, 0);
    // The head of the harder way is set to the gate, where no harder stage lies. Entering the map
    // must put it back to the land's last level, as is checked below.
    status.setExtraHeadMapIDOfArea(gate->mapID, 0);
    status.setLastPlayStageMode(true);
    SelfStatus::getInstance().setRecoveryCheckpointId(gate->checkPointID);
    enterMap();
    ASSERT_TRUE(Param::extraStageMode);
    EXPECT_EQ(status.getExtraHeadMapIDofArea(0), lastMapId);
    ASSERT_EQ(front(), WindowId::UNLOCK_SUCCESS);
    answer(true);
    wait(8);
    EXPECT_EQ(front(), WindowId::GAME_START);
    // Though the player came in the harder mode, he goes on in the normal one, in the second land,
    // whose first level gets no harder stage opened.
    EXPECT_FALSE(Param::extraStageMode);
    EXPECT_EQ(game->rootView().getCurrentAreaID(), 1);
    EXPECT_EQ(status.getNormalHeadMapID(), gate->nextMapID);
    EXPECT_FALSE(LevelAPI::getInstance().getLevel(last + 1)->isExtraOpened);
}

// He is behind the first gate, with fewer stars than it asks for in a newer game.
struct OldPlayerTest : MapTest {
    OldPlayerTest() : MapTest(30) {
        // One star for each level won keeps the sum low. The total is worked out from these rows,
        // so it is refreshed after them.
        Level().update({{"cleared", 1}}, {{"max_star", 1}});
        ApiUtil::refreshTotalStars();
        CheckPoint().update({{"checkpoint_id", 0}}, {{"require_star", 20}});
        Update().update({}, {{"json_version", "2.7.0"}});
    }
};

TEST_F(OldPlayerTest, AGateThatWasOpenStaysOpenWhenItAsksForMore) {
    enterMap();
    const auto gate = CheckPoint::fetch().front();
    // Without this the test would prove nothing: the gate has to ask for more than the player has
    // and be open all the same.
    ASSERT_GT(gate->requireStar, SelfStatus::getInstance().fetch().totalStars) << "he has not got the new numbers";
    EXPECT_TRUE(gate->isOpened);
    comeBack(LevelAPI::getFromMapID(gate->prevMapID)->mapID, LevelResultType::CLEAR);
    ASSERT_EQ(front(), WindowId::GAME_CLEARED);
    answer(false);
    EXPECT_NE(front(), WindowId::UNLOCK);
}

// Searches like a finger through the visible parts: what is hidden is left out with its contents,
// and a marker counts as one, whatever it contains.
int countMarkers(const Sprite& part) {
    int count = 0;
    for (int i = 0; i < part.childCount(); ++i) {
        const auto* inside = dynamic_cast<const Sprite*>(&part.childAt(i));
        if (!inside || !inside->isVisible()) continue;
        count += dynamic_cast<const MapPlayerIcon*>(inside) ? 1 : countMarkers(*inside);
    }
    return count;
}

struct HardWayTest : MapTest {
    HardWayTest() : MapTest(120) {}

    HardMode mode{false};  // puts back what the map has chosen
};

TEST_F(HardWayTest, TheMarkerIsSeenAgainBehindAGateThatWasPassedBefore) {
    const auto gate = CheckPoint::fetch().at(1);
    ASSERT_EQ(LevelAPI::getFromMapID(gate->nextMapID)->areaID, 1);
    const auto old = std::dynamic_pointer_cast<LevelContext>(LevelAPI::getFromMapID(gate->prevMapID));
    // The harder stages are won up to three levels beyond the one before the gate, so the player
    // has passed it before in this mode.
    for (int level = LevelAPI::getFirstLevelIDOfArea(1); level <= old->levelID + 3; ++level) {
        Level().update({{"level_id", level}}, {{"extra_opened", 1}, {"extra_cleared", 1}});
    }
    StatusAPI::getInstance().setExtraHeadMapIDOfArea(LevelAPI::mapIDOfLevel(old->levelID + 3), 1);
    enterMap();
    game->rootView().gotoSpecifiedArea(1, true);
    wait(10);
    EXPECT_EQ(countMarkers(Stage::instance().root()), 1);
    comeBack(old->levelID, LevelResultType::CLEAR);
    ASSERT_EQ(front(), WindowId::GAME_CLEARED);
    answer(false);
    wait(5);
    ASSERT_EQ(front(), WindowId::GAME_START);
    answer(false);
    // The marker must be there once: neither left hidden after the way through the gate nor
    // doubled.
    EXPECT_EQ(countMarkers(Stage::instance().root()), 1);
}

TEST_F(HardWayTest, AnAreaWithoutHarderStagesIsShownAsEver) {
    enterMap();
    ExtraStageInfoAPI::getInstance().setExtraStageInfoData(*Json::parse(R"([{"area_id":0,"existence":0}])"));
    // The harder mode is asked for both times. Area 1 gets it; area 0, which now has no harder
    // stages, must turn it off again, and this order makes sure it was on before.
    for (const auto& [area, isHard] : {std::pair(1, true), {0, false}}) {
        game->rootView().gotoSpecifiedArea(area, true);
        wait(10);
        EXPECT_EQ(game->rootView().getCurrentAreaID(), area);
        EXPECT_EQ(Param::extraStageMode, isHard);
    }
}

}  // namespace
