#include "ui/Loading.h"

#include <gtest/gtest.h>

#include "media/TextureManager.h"
#include "platform/flow/RunLoop.h"
#include "ui/Badge.h"

TEST(LoadingTest, OneHideEndsAllShowsUnlessItIsHeld) {
    Sprite root;
    Loading& loading = Loading::instance();
    root.addChild(loading);
    const auto isBlocked = [&] { return root.hitTest({10, 10}) != nullptr; };
    const auto wait = [] { RunLoop::instance().advanceFrames(20); };
    EXPECT_FALSE(isBlocked());
    loading.show();
    loading.show();
    EXPECT_TRUE(isBlocked());
    loading.ignoreHide = true;
    loading.hide();
    wait();
    EXPECT_TRUE(isBlocked());
    loading.ignoreHide = false;
    loading.hide();
    EXPECT_TRUE(isBlocked());  // until it has faded
    wait();
    EXPECT_FALSE(isBlocked());
    loading.show();
    loading.hide();
    loading.show();
    wait();
    EXPECT_TRUE(isBlocked());
}

TEST(BadgeTest, FitsItsNumberAndHidesWithNothingToCount) {
    TextureManager::instance().loadTextureAtlas("Init");
    Badge badge;
    badge.visibleSwitch = true;
    badge.show();
    struct {
        int count;
        bool isVisible, isWide;
        double scale;
    } const cases[]{{0, false, false, 1}, {9, true, false, 1},   {10, true, true, 1},
                    {150, true, true, 0.8}, {1500, true, true, 0.7}, {3, true, false, 1}, {0, false, false, 1}};
    const double narrow = TextureManager::instance().getTexture("window_common_counter_base_0")->width();
    for (const auto& [count, isVisible, isWide, scale] : cases) {
        badge.updateCount(count);
        EXPECT_EQ(badge.isVisible(), isVisible) << count;
        EXPECT_EQ(badge.childAt(0).width() > narrow, isWide) << count;
        EXPECT_EQ(badge.childAt(1).scaleX(), scale) << count;
    }
    badge.hide();
    badge.updateCount(5);
    EXPECT_FALSE(badge.isVisible());
}
