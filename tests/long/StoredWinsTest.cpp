/*
 * Replays the stored wins of each area and expects the same end as recorded.
 */
#include <gtest/gtest.h>

#include "app/Content.h"
#include "data/CoreConfig.h"
#include "player/Player.h"

// One case for each area.
class StoredWins : public testing::TestWithParam<int> {};

TEST_P(StoredWins, AreWonAgain) {
    loadContent();
    const int area = GetParam(), last = CoreConfig::AREA_LEVEL_ID.at(static_cast<std::size_t>(area));
    // AREA_LEVEL_ID holds the last level of each area, and levels count from 0. With last levels
    // 14 and 29, area 0 has 14 + 1 = 15 and area 1 has 29 - 14 = 15.
    const int levels = area == 0 ? last + 1 : last - CoreConfig::AREA_LEVEL_ID.at(static_cast<std::size_t>(area - 1));
    const std::vector<Recording> wins = Recording::storedWins(area);
    EXPECT_EQ(static_cast<int>(wins.size()), 2 * levels);  // with the harder variants
    for (const Recording& win : wins) {
        EXPECT_TRUE(win.end.isWin);
        EXPECT_EQ(player::replay(win), win.end) << "stage " << win.level << (win.isExtra ? " extra" : "")
                                                << "; after a change of rules run tools/check_stages";
    }
}

INSTANTIATE_TEST_SUITE_P(Areas, StoredWins, testing::Range(0, CoreConfig::AREA_NUM));
