#include "player/SuddenEnds.h"

#include <gtest/gtest.h>

TEST(SuddenEndsTest, LoseNothingAndCountNothingTwice) {
    for (const bool isServerInside : {true, false}) {
        SuddenEnds games{.count = 25, .isServerInside = isServerInside};
        EXPECT_EQ(games.run(), "");
        EXPECT_GT(games.results, 50);
    }
}
