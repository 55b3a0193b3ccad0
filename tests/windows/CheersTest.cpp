/*
 * Checks that effects fit the windows they belong to: fireworks that start late still come after
 * their window was closed, and stars do not linger over a window opened on top. Both tests step
 * through time in frames, as the outcome depends on the moment of closing or tapping.
 */
#include <algorithm>
#include <functional>

#include "WindowsTest.h"
#include "data/GameStageType.h"
#include "data/WeeklyStageRegisterdContext.h"
#include "data/WeeklyStageResultContext.h"
#include "session/effects/EffectManager.h"

namespace {

struct CheersTest : WindowsTest {
    // Gives the highest number seen in any frame, since effects may come and go within the span.
    std::size_t effectsIn(double seconds) {
        std::size_t most = 0;
        for (double passed = 0; passed < seconds; passed += 1 / 60.0) {
            wait(1 / 60.0);
            most = std::max(most, EffectManager::instance().numEffects());
        }
        return most;
    }
};

TEST_F(CheersTest, FireworksOfAPrizeComeEvenWhenItsWindowWasClosed) {
    struct Case {
        std::function<void()> open;
        bool comeLater;
    };
    const Case cases[] = {{[this] { windows.showStarLevelUpWindow(3); }, false},
                          {[this] { windows.showGameAllClearedWindow(); }, false},
                          {[this] { windows.showClearExtraStageWindow(5); }, true}};
    for (const Case& one : cases) {
        SCOPED_TRACE(&one - cases);
        one.open();
        // Tries in each frame, for up to 600, so the window is closed at the first moment it
        // allows.
        for (int frame = 0; frame < 600 && !windows.requireClosingCurrentWindow(); ++frame) wait(1 / 60.0);
        EXPECT_EQ(effectsIn(5) > 0, one.comeLater);
    }
}

TEST_F(CheersTest, NoStarOfABestTimeStaysOverTheShareWindow) {
    const auto result = std::make_shared<WeeklyStageResultContext>();
    const auto registered = std::make_shared<WeeklyStageRegisterdContext>();
    result->weekStageMode = GameStageType::WEEKLY_STAGE;
    registered->isBestScore = true;
    TextureManager::instance().loadTextureAtlas("WindowWeekly");
    // Ten moments, from 60 to 114 frames after opening, so that the tap meets the star at
    // different points of its course.
    for (int frames = 30; frames < 90; frames += 6) {
        windows.showWeeklyGameClearWindow(result, registered, 1);
        RunLoop::instance().advanceFrames(30 + frames);
        tapPicture("window_weekly_btn_share");
        ASSERT_EQ(windows._currentWindowId, WindowId::SHARE);
        wait(4);
        EXPECT_EQ(addedEffect.childCount(), 0) << frames;
        while (windows.requireClosingCurrentWindow()) wait(2);
    }
}

}  // namespace
