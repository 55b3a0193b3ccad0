/*
 * Checks that averageStars divides, rounds to two places and stays within 0 and 3, even for a
 * divisor of zero.
 */
#include "windows/AverageStars.h"

#include <gtest/gtest.h>

TEST(AverageStarsTest, IsRoundedAndStaysBetweenNoneAndThree) {
    EXPECT_DOUBLE_EQ(averageStars(7, 3), 2.33);
    EXPECT_DOUBLE_EQ(averageStars(2, 3), 0.67);
    EXPECT_DOUBLE_EQ(averageStars(5, 1), 3);
    EXPECT_DOUBLE_EQ(averageStars(0, 0), 0);
    EXPECT_DOUBLE_EQ(averageStars(4, 0), 3);
}
