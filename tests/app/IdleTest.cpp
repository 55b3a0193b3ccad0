/*
 * Counts the pictures that the stage presents while a play waits for the player: at most 5 in 300
 * frames, and at least one as soon as a finger touches a cell.
 */
#include <gtest/gtest.h>

#include "app/Content.h"
#include "app/FirstLevels.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/Window.h"
#include "player/Finger.h"
#include "session/GameManager.h"

// A phone's battery pays for each frame.
TEST(Idle, APlayThatWaitsIsNotDrawnAgain) {
    const Window window({.isHidden = true});
    if (!window.isOpen()) GTEST_SKIP() << "no GPU, not even a simulated one";
    loadContent();
    FirstLevels levels(5);
    levels.start();
    RunLoop::instance().advanceFrames(150);
    finger::drag({{320, 480}});  // past the goal of the stage
    for (int frame = 0; frame < 1200 && !GameManager::instance().isWaitingForTrail(); ++frame) {
        RunLoop::instance().advanceFrame();
    }
    ASSERT_TRUE(GameManager::instance().isWaitingForTrail());
    // Lets the motion of the beginning run out before the count starts, or its pictures would be
    // counted as idle ones.
    RunLoop::instance().advanceFrames(120);

    int drawn = 0;
    Stage::instance().present = [&] { ++drawn; };
    RunLoop::instance().advanceFrames(300);
    EXPECT_LE(drawn, 5);
    // Set back, so that the pictures counted from here on come from the touch.
    drawn = 0;
    finger::drag({finger::placeOfCell(3, 3)});
    EXPECT_GT(drawn, 0);
}
