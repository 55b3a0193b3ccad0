/*
 * Fires effects into a layer and steps the shared EffectManager by hand to check how long they
 * last, that ended ones are reused and that new pictures end the old effects. The manager outlives
 * each test, so the fixture hands it the atlases and its own layer anew.
 */
#include "session/effects/EffectManager.h"

#include <gtest/gtest.h>

#include "session/GameAssetManager.h"

namespace {

class EffectManagerTest : public testing::Test {
protected:
    void SetUp() override {
        GameAssetManager& assets = GameAssetManager::instance();
        assets.initializeCommonTexture();
        assets.initializeGameTexture();
        effects.setCommonAtlas(assets.getTextureAtlas(GameAssetManager::COMMON_TEXTURE));
        effects.setGameAtlas(assets.getTextureAtlas(GameAssetManager::BASE_TEXTURE));
        effects.setContainer(&layer);
    }

    int stepsUntilGone() {
        int steps = 0;
        // The limit turns an effect that doesn't end into a failed comparison instead of a hang.
        for (; layer.childCount() > 0 && steps < 1000; ++steps) effects.update();
        return steps;
    }

    Sprite layer;
    EffectManager& effects = EffectManager::instance();
};

TEST_F(EffectManagerTest, EffectsLastAsLongAsTheirMotion) {
    struct Case {
        const char* id;
        int setUpId, steps;
    };
    // The set-up matters as well as the id: light_0 lasts 33 steps with set-up 0 and 67 with
    // set-up 2.
    const Case cases[] = {
        {"light_0", 0, 33}, {"light_0", 2, 67}, {"big_particle", 0, 20}, {"effect_flip", 0, 18}, {"light_1", 0, 74},
    };
    for (const Case& one : cases) {
        effects.fire(one.id, {320, 480}, 1, {.setUpId = one.setUpId});
        EXPECT_EQ(stepsUntilGone(), one.steps) << one.id << " " << one.setUpId;
    }
}

TEST_F(EffectManagerTest, EndedEffectsAreUsedAgain) {
    effects.fire("coinYen", {320, 480}, 20);
    EXPECT_EQ(effects.numEffects(), 20U);
    // Remembers the address of the twentieth object, as the next one fired must be that same
    // object and not a new one.
    DisplayObject* const last = &layer.childAt(19);
    effects.removeAll();
    EXPECT_EQ(effects.numEffects(), 0U);
    EXPECT_EQ(layer.childCount(), 0);
    effects.fire("coinYen", {320, 480});
    EXPECT_EQ(&layer.childAt(0), last);
    effects.removeAll();
}

TEST_F(EffectManagerTest, NoneOutlivesItsPictures) {
    effects.fire("radialStar", {320, 480});
    // Handing over the same atlas again is enough to remove what is running.
    effects.setCommonAtlas(GameAssetManager::instance().getTextureAtlas(GameAssetManager::COMMON_TEXTURE));
    EXPECT_EQ(effects.numEffects(), 0U);
    EXPECT_EQ(layer.childCount(), 0);
}

}  // namespace
