/*
 * Ends 25 games suddenly, with the server inside and then outside.
 */
#include "player/SuddenEnds.h"

#include <gtest/gtest.h>

TEST(SuddenEndsTest, LoseNothingAndCountNothingTwice) {
#ifdef SANITIZED
    GTEST_SKIP() << "the games end after some milliseconds, in which this slow build has kept nothing yet";
#endif
    for (const bool isServerInside : {true, false}) {
        SuddenEnds games{.count = 25, .isServerInside = isServerInside};
        EXPECT_EQ(games.run(), "");
        // Without enough results, an empty complaint would prove little.
        EXPECT_GT(games.results, 50);
    }
}
