/*
 * Reads one pixel near the corner of the stage to see that the tiled texture surrounds a running
 * play and is gone after the play is cancelled.
 */
#include "app/RootView.h"

#include <gtest/gtest.h>

#include "app/Content.h"
#include "app/FirstLevels.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/Window.h"
#include "puzzle/model/GameGlobal.h"
#include "session/GameManager.h"

TEST(RootViewTest, TheSkinsPatternLiesAroundAPlayAndGoesWithIt) {
    const Window window({.width = 320, .height = 640, .isHidden = true});
    if (!window.isOpen()) GTEST_SKIP() << "no GPU, not even a simulated one";
    loadContent();
    constexpr std::uint32_t RED = 0xFFFF0000;
    // Reads the picture anew at each call, so the same point serves before and after the
    // cancelling.
    const auto corner = [] { return Stage::instance().picture().at(3, 3); };

    FirstLevels levels(5);
    levels.start();
    GameGlobal::tiledTexture = Texture::color(16, 16, RED);
    RunLoop::instance().advanceFrames(120);
    ASSERT_TRUE(GameManager::instance().isRunning());
    EXPECT_EQ(corner(), Bitmap::pixel(RED));
    GameManager::instance().cancelGame();
    // Gives the change of scene two seconds at 60 frames each.
    RunLoop::instance().advanceFrames(120);
    EXPECT_NE(corner(), Bitmap::pixel(RED));
}
