/*
 * Starts ready-made groups of effects on a layer and lets the RunLoop move them, counting how
 * often EffectUser reports completion. The effects themselves live in the shared EffectManager,
 * which needs its atlas first.
 */
#include "session/effects/EffectUser.h"

#include <gtest/gtest.h>

#include "media/TextureManager.h"
#include "platform/flow/RunLoop.h"
#include "session/effects/EffectManager.h"

namespace {

class EffectUserTest : public testing::Test {
protected:
    EffectUserTest() {
        EffectManager::instance().setCommonAtlas(TextureManager::readAtlas("CommonEffect"));
        user.addEventListener(EffectUser::COMPLETE, layer, [this](const Event&) { ++completions; });
    }
    // Fractions of a frame are cut off: 0.32 seconds are 19 frames.
    static void wait(double seconds) { RunLoop::instance().advanceFrames(static_cast<int>(seconds * 60)); }

    EffectUser& user = EffectUser::instance();
    Sprite layer;
    int completions = 0;
};

TEST_F(EffectUserTest, MovesItsEffectsUntilTheLastHasEnded) {
    user.radialEffect(layer, {100, 100});
    user.colorStarEffect(layer, {100, 100});
    EXPECT_EQ(layer.childCount(), 9);
    wait(10);
    EXPECT_EQ(layer.childCount(), 0);
    // Two groups ran together, yet completion is reported once, after the last effect.
    EXPECT_EQ(completions, 1);
    user.kirakiraEffect(layer, {100, 100});
    EXPECT_EQ(layer.childCount(), 7);
    // Removing everything counts as completion too; the check comes six frames later.
    user.removeAll();
    wait(0.1);
    EXPECT_EQ(completions, 2);
}

TEST_F(EffectUserTest, SparklesComeOneByOne) {
    user.autoDiamondEffect(layer, {100, 100});
    EXPECT_EQ(layer.childCount(), 1);
    wait(0.32);
    EXPECT_EQ(layer.childCount(), 2);
    wait(10);
    EXPECT_EQ(layer.childCount(), 0);
}

TEST_F(EffectUserTest, WhatIsStillToComeEndsWithItsLayer) {
    auto window = make<Sprite>();
    user.simpleFireWorks(*window, 3);
    user.autoDiamondEffect(*window, {100, 100});
    wait(0.1);
    // Destroys the layer while fireworks and sparkles are still due. The ten seconds that follow
    // give any late start the time to show itself.
    window.reset();
    wait(10);
    EXPECT_EQ(EffectManager::instance().numEffects(), 0U);
}

}  // namespace
