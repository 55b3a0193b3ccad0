/*
 * Counts the running effects while celebration windows are open: there must be some for as long as
 * such a window is in front, and none once it closes or another window covers it.
 */
#include <functional>
#include <vector>

#include "data/LevelResultContext.h"
#include "session/effects/EffectManager.h"
#include "windows/WindowsTest.h"

namespace {

using RateStarTest = WindowsTest;

TEST_F(RateStarTest, TheStarsOfAWonPlaySparkleUntilItsWindowGoes) {
    EffectManager& effects = EffectManager::instance();
    auto result = std::make_shared<LevelResultContext>();
    result->getStar = 2;
    windows.showGameClearedWindow(result);
    // Three looks four seconds apart, so that a celebration which fades out while its window is
    // still open is noticed.
    for (int i = 0; i < 3; ++i) {
        wait(4);
        EXPECT_GT(effects.numEffects(), 0U);
    }
    windows.topWindow()->requireClosing();
    wait(1);
    EXPECT_EQ(effects.numEffects(), 0U);
}

TEST_F(RateStarTest, NothingSparklesOverAWindowThatCoversACelebration) {
    EffectManager& effects = EffectManager::instance();
    auto result = std::make_shared<LevelResultContext>();
    result->getStar = 2;
    const std::vector<std::function<void()>> celebrations = {[&] { windows.showGameClearedWindow(result); },
                                                             [&] { windows.showGameAllClearedWindow(); }};
    for (const auto& celebrate : celebrations) {
        celebrate();
        wait(4);
        EXPECT_GT(effects.numEffects(), 0U);
        windows.showErrorDialog("");
        wait(2);
        // Two seconds, looked at frame by frame, because an effect that flashed up for a single
        // frame would slip past one check at the end.
        for (int i = 0; i < 120; ++i) {
            wait(1.0 / 60);
            ASSERT_EQ(effects.numEffects(), 0U);
        }
    }
}

}  // namespace
