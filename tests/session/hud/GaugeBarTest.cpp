/*
 * Checks how a score becomes a gauge length with stars, and how a target is written in Japanese
 * money units.
 */
#include "session/hud/GaugeBar.h"

#include <gtest/gtest.h>

namespace {

TEST(GaugeBar, FillsInThreeSegmentsWithAStarAtTheEndOfEach) {
    struct {
        double total, target;
        // The segments end at 1, 1.5 and 2 times the target, at lengths 240, 340 and 438. A score
        // of 1875 is three quarters through the last one: 340 + 0.75 * 98 = 413.5, cut to 413. A
        // target of 0 gives a full gauge.
        int length, stars;
    } const cases[]{
        {0, 1000, 0, 0},      {500, 1000, 120, 0},  {1000, 1000, 240, 1}, {1250, 1000, 290, 1}, {1500, 1000, 340, 2},
        {1875, 1000, 413, 2}, {2000, 1000, 438, 3}, {9000, 1000, 438, 3}, {1, 0, 438, 3},
    };
    for (const auto& [total, target, length, stars] : cases) {
        const GaugeBar::Level level = GaugeBar::levelOf(total, target);
        EXPECT_EQ(level.length, length) << total;
        EXPECT_EQ(level.stars, stars) << total;
    }
}

TEST(GaugeBar, WritesItsTargetWithUnits) {
    // Targets count in 万, and 10000 of them make one 億. An empty remainder is left out, as in
    // "2億円".
    const std::pair<double, const char*> cases[]{
        {0, "0円"}, {800, "800万円"}, {5000, "5000万円"}, {12000, "1億2000万円"}, {20000, "2億円"}};
    for (const auto& [target, text] : cases) EXPECT_EQ(GaugeBar::targetText(target), text);
}

}  // namespace
