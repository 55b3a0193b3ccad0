/*
 * Checks the order of windows when something comes between a play and what should follow it. The
 * helpers bring the game back from a play with a made-up result, close the first window and tap
 * the settings before the next one is there. What was due has to wait, must not be lost, and must
 * not lie under or over what the player has opened. The tests of events go through winCourse,
 * which ends on the window with the levels.
 */
#include "MapTest.h"
#include "api/LifeAPI.h"
#include "data/WeeklyStageResultContext.h"
#include "data/tables/Update.h"
#include "platform/drawing/Stage.h"
#include "player/EventResult.h"
#include "player/VisibleParts.h"
#include "player/WeeklyResult.h"

namespace {

// The player opens the settings while the window after a play still leaves, before the next one comes.
struct MeanwhileTest : MapTest {
    void goFromPlayToMap(std::string_view stageType, std::shared_ptr<IContext> result) {
        SceneManager& scenes = game->rootView().sceneManager();
        // Level 3 stands in for any play. Which windows follow is decided by the stage type and
        // the result that the map scene gets.
        scenes.gotoGameScene({.level = LevelAPI::getInstance().getLevel(3)});
        wait(5);
        scenes.gotoMapScene({std::string(stageType), std::move(result)});
        wait(6);
    }
    // Of an event, up to its levels, on which the stars land before the prize.
    void winCourse() {
        enterMap();
        while (!front().empty()) answer(false);
        goFromPlayToMap(GameStageType::SPECIAL_STAGE, eventResult("1_matsuri", 4, 3));
        answer(true);
        // A failure here leaves only winCourse, not the test that called it.
        ASSERT_EQ(front(), WindowId::SPECIAL_STAGE_SELECT);
    }
    void goOnAndOpenSettings() {
        windows().topWindow()->requireClosing(true);
        // The first window is still leaving after 0.4 seconds, and the next has not come yet. A
        // tap now reaches the button for the settings.
        wait(0.4);
        finger::drag({{50, 50}});
        wait(6);
    }
};

TEST_F(MeanwhileTest, WhatFollowsAPlayWaitsForTheWindowThatThePlayerHasOpened) {
    enterMap();
    while (!front().empty()) answer(false);
    const auto normal = std::make_shared<LevelResultContext>();
    normal->levelID = 3;
    normal->status = LevelResultType::GAMEOVER;
    const auto weekly = weeklyResult(3000);
    weekly->status = LevelResultType::GAMEOVER;
    // One row for each kind of stage: the window that opens on the return, and the one that must
    // come once the settings are closed.
    const struct {
        std::string_view stageType;
        std::shared_ptr<IContext> result;
        std::string_view first, next;
    } plays[]{
        {GameStageType::NORMAL_STAGE, normal, WindowId::GAME_FAILED, WindowId::GAME_START},
        {GameStageType::WEEKLY_STAGE, weekly, WindowId::WEEKRY_GAME_FAILED, WindowId::WEEKRY_SETTING_FOR_FIRST},
        {GameStageType::SPECIAL_STAGE, eventResult("1_matsuri", 0, 0), WindowId::SPECIAL_STAGE_GAME_FAILED,
         WindowId::SPECIAL_STAGE_GAME_START},
    };
    // A round ends by closing whatever is left, so that the next play does not come back to
    // windows of the one before.
    for (const auto& play : plays) {
        goFromPlayToMap(play.stageType, play.result);
        ASSERT_EQ(front(), play.first);
        goOnAndOpenSettings();
        EXPECT_EQ(front(), WindowId::SETTING) << play.first;
        // The settings are alone; the window that waits is not already lying beneath them.
        EXPECT_EQ(windows().windowCount(), 1);
        answer(false);
        EXPECT_EQ(front(), play.next);
        while (!front().empty()) answer(false);
    }
}

TEST_F(MeanwhileTest, TheNewsOfADayThatBeginsWithALostPlayWaitToo) {
    enterMap();
    while (!front().empty()) answer(false);
    // The news were shown on entering the map and closed; a reading time of 0 makes them due
    // again.
    Update().update({}, {{"latest_news_read", 0}});
    comeBack(3, LevelResultType::GAMEOVER);
    goOnAndOpenSettings();
    EXPECT_EQ(front(), WindowId::SETTING);
    answer(false);
    EXPECT_EQ(front(), WindowId::NEWS);
}

TEST_F(MeanwhileTest, APlayBeginsOnceNoWindowCoversIt) {
    enterMap();
    while (!front().empty()) answer(false);
    const int lives = LifeAPI::getInstance().getLife();
    windows().showErrorDialog("");
    // The dialog covers the map, so the play is put off. Ten seconds later no life has been taken,
    // and the tap that closes the dialog lets the play begin and costs one.
    game->rootView().gotoGameScene({.level = LevelAPI::getInstance().getLevel(20), .takesLife = true});
    wait(10);
    EXPECT_EQ(LifeAPI::getInstance().getLife(), lives);
    const BaseWindow& window = *windows().topWindow();
    // The button's place is known in the window's own coordinates, while the finger needs those of
    // the stage.
    finger::drag({window.toStage({window.localCenterX(), window.buttonBottomY()})});
    wait(1);
    EXPECT_EQ(LifeAPI::getInstance().getLife(), lives - 1);
}

// From the settings a menu leads on to the events.
TEST_F(MeanwhileTest, WhatFollowsAPlayWaitsForAnotherOneThatThePlayerBegins) {
    enterMap();
    while (!front().empty()) answer(false);
    comeBack(4, LevelResultType::CLEAR, true);
    windows().topWindow()->requireClosing(true);
    wait(0.4);
    finger::drag({{50, 50}});
    wait(1);
    ASSERT_EQ(front(), WindowId::SETTING);
    // Asked for while the settings are open, the play begins when they are closed. The window for
    // the new star level, still due from level 4, must not open over it.
    game->rootView().gotoGameScene({.level = LevelAPI::getInstance().getLevel(20)});
    answer(false);
    wait(5);
    EXPECT_EQ(front(), "");
    game->rootView().sceneManager().gotoMapScene(
        {std::string(GameStageType::SPECIAL_STAGE), eventResult("1_matsuri", 0, 0)});
    wait(6);
    std::vector<std::string> seen;
    // Notes each window in front and closes it until none is left. Exactly one for the star level
    // means that it was neither forgotten nor shown twice.
    for (; !front().empty(); answer(false)) seen.push_back(front());
    EXPECT_EQ(std::ranges::count(seen, WindowId::STAR_LEVEL_UP), 1);
}

TEST_F(MeanwhileTest, NoMenuLiesUnderTheStartWindowAfterThatOfAnEvent) {
    winCourse();
    for (wait(3); front() != WindowId::SPECIAL_STAGE_SELECT;) answer(false);
    windows().showSpecialStageGameStartWindow("1_matsuri", 0, 0);
    wait(3);
    windows().requireClosingCurrentWindow();
    // The start window of the event is still leaving when that of a normal level is asked for, and
    // the menu must not come back in between.
    wait(0.35);
    windows().showGameStartWindow(LevelAPI::getInstance().getLevel(3));
    wait(3);
    ASSERT_EQ(front(), WindowId::GAME_START);
    EXPECT_ANY_THROW(placeOf(Stage::instance().root(), "navigation_map_button"));
}

TEST_F(MeanwhileTest, NothingComesBetweenTheLevelsOfAnEventAndTheirPrize) {
    winCourse();
    windows().requireClosingCurrentWindow();
    wait(0.4);
    // The tap falls between the levels and the prize, where it must not open the settings.
    finger::drag({{50, 50}});
    wait(3);
    EXPECT_EQ(front(), WindowId::OPEN_SKIN_SPECIAL_STAGE);
    EXPECT_EQ(windows().windowCount(), 1);
}

// A letter, for example, that has taken long.
TEST_F(MeanwhileTest, WhatComesLateLeavesAWayOutOfTheLevelsOfAnEvent) {
    winCourse();
    // The dialog is asked for while the levels are open. Even then their window must keep its
    // close button, and closing it must leave the map without windows.
    windows().whenNotPlaying(windows(), [this] { windows().showErrorDialog(""); });
    for (wait(3); front() != WindowId::SPECIAL_STAGE_SELECT;) answer(false);
    finger::drag({placeOf(Stage::instance().root(), "window_common_close_button")});
    wait(2);
    EXPECT_EQ(front(), "");
}

}  // namespace
