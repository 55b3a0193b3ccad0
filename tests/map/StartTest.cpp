/*
 * Goes from a stage on the map through its start window, by taps at fixed places. One test taps
 * the settings in between, the other presses play without lives.
 */
#include "MapTest.h"
#include "api/LifeAPI.h"
#include "ui/ISceneManager.h"

namespace {

using StartTest = MapTest;

TEST_F(StartTest, NoOtherWindowOpensOverAPlayThatBegins) {
    enterMap();
    finger::drag({{320, 480}});
    wait(2);
    ASSERT_EQ(front(), WindowId::GAME_START);
    finger::drag({{320, 680}});
    wait(0.4);
    finger::drag({{49, 48}});  // the settings, while the start window leaves
    wait(5);
    EXPECT_EQ(game->rootView().newSceneId(), SceneId::GAME);
    EXPECT_NE(front(), WindowId::SETTING);
}

TEST_F(StartTest, WaysToMoreLivesAreOnlyOfferedToWhoStillHasNoneAfterAReview) {
    enterMap();
    for (const int lives : {1, 0}) {
        LifeAPI::getInstance().setLife(0);
        finger::drag({{320, 480}});
        wait(2);
        finger::drag({{320, 680}});
        wait(2);
        ASSERT_EQ(front(), WindowId::REVIEW);
        LifeAPI::getInstance().setLife(lives);
        answer(false);
        // After the review one life brings the start window back, while none leads to the window
        // for lives.
        EXPECT_EQ(front(), lives > 0 ? WindowId::GAME_START : WindowId::LIFE);
        answer(false);
    }
}

}  // namespace
