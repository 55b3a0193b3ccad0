/*
 * Feeds a badge a row of counts and checks whether it shows, how wide its base is and how far its
 * number is shrunk.
 */
#include "ui/Badge.h"

#include <gtest/gtest.h>

#include "media/TextureManager.h"

TEST(BadgeTest, FitsItsNumberAndHidesWithNothingToCount) {
    TextureManager::instance().loadTextureAtlas("Init");
    Badge badge;
    badge.visibleSwitch = true;
    badge.show();
    struct {
        int count;
        bool isVisible, isWide;
        double scale;
    } const cases[]{{0, false, false, 1},    {9, true, false, 1}, {10, true, true, 1}, {150, true, true, 0.8},
                    {1500, true, true, 0.7}, {3, true, false, 1}, {0, false, false, 1}};
    const double narrow = TextureManager::instance().getTexture("window_common_counter_base_0")->width();
    for (const auto& [count, isVisible, isWide, scale] : cases) {
        badge.updateCount(count);
        EXPECT_EQ(badge.isVisible(), isVisible) << count;
        EXPECT_EQ(badge.childAt(0).width() > narrow, isWide) << count;
        EXPECT_EQ(badge.childAt(1).scaleX(), scale) << count;
    }
    badge.hide();
    // A new count must not bring back a badge that was hidden on purpose.
    badge.updateCount(5);
    EXPECT_FALSE(badge.isVisible());
}
