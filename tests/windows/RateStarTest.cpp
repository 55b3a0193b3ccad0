#include "data/LevelResultContext.h"
#include "session/effects/EffectManager.h"
#include "windows/WindowsTest.h"

namespace {

TEST_F(WindowsTest, TheStarsOfAWonPlaySparkleUntilItsWindowGoes) {
    EffectManager& effects = EffectManager::instance();
    effects.setCommonAtlas(TextureManager::readAtlas("CommonEffect"));
    auto result = std::make_shared<LevelResultContext>();
    result->getStar = 2;
    windows.showGameClearedWindow(result);
    for (int i = 0; i < 3; ++i) {
        wait(4);
        EXPECT_GT(effects.numEffects(), 0U);
    }
    windows.topWindow()->requireClosing();
    wait(1);
    EXPECT_EQ(effects.numEffects(), 0U);
}

}  // namespace
