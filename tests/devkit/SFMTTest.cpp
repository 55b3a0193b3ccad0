#include "devkit/SFMT.h"

#include <gtest/gtest.h>

TEST(SFMTTest, GivesThePublishedNumbers) {
    SFMT generator(1234);
    for (const std::uint32_t number : {3440181298U, 1564997079U, 1510669302U, 2930277156U, 1452439940U}) {
        EXPECT_EQ(generator.next(), number);
    }
}

TEST(SFMTTest, DrawsScaleOneOrTwoNumbers) {
    SFMT generator(1234);
    EXPECT_EQ(generator.nextUint(100), 80U);  // 100 × 3440181298 / 2^32
    EXPECT_EQ(generator.nextUnif(), 1510669302 * 0x1p-32 + (1564997079 >> 11) * 0x1p-53);
    EXPECT_EQ(generator.next(), 2930277156U);
}
