/*
 * Pins down how numbers are cut, read from text and written, in the manner of ECMAScript, whose
 * rules for wrapping and odd values the game data relies on.
 */
#include "platform/data/Numbers.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>

namespace {

TEST(Numbers, AreCutTowardZeroAndWrapped) {
    EXPECT_EQ(toInt(-3.9), -3);
    EXPECT_EQ(toInt(2147483648.0), -2147483648LL);
    // Cut to 4294967301, then less 2^32, which leaves 5. 1e300 is a multiple of 2^32 and so gives
    // 0.
    EXPECT_EQ(toInt(4294967301.5), 5);
    EXPECT_EQ(toUint(-1), 4294967295U);
    EXPECT_EQ(toUint(1e300), 0U);
    EXPECT_EQ(toInt(std::numeric_limits<double>::quiet_NaN()), 0);
    EXPECT_EQ(toInt(std::numeric_limits<double>::infinity()), 0);
}

TEST(Numbers, ComeFromTextsThatAreNumbers) {
    EXPECT_EQ(toInt(" 42 "), 42);
    EXPECT_EQ(toInt("-1.5e3"), -1500);
    EXPECT_EQ(toInt("0x1F"), 31);
    EXPECT_EQ(toNumber(".5"), 0.5);
    // An empty text is zero, not an error; the ones below are NaN, which becomes 0 only as a whole
    // number.
    EXPECT_EQ(toNumber(""), 0);
    for (const char* text : {"12a", "nan", "inf", "--1", "0x", "1 2", "-", "normalStage"}) {
        EXPECT_TRUE(std::isnan(toNumber(text))) << text;
        EXPECT_EQ(toInt(text), 0) << text;
    }
}

TEST(Numbers, AreWrittenInFullDigits) {
    EXPECT_EQ(numberText(1417392000000), "1417392000000");
    EXPECT_EQ(numberText(1e20), "100000000000000000000");
    EXPECT_EQ(numberText(0.1), "0.1");
    EXPECT_EQ(numberText(-0.0), "0");
}

TEST(Numbers, AreWrittenAsThePlayerReadsThem) {
    // Fixes the separators, which would otherwise depend on the language of the machine.
    setenv("LC_ALL", "C", 1);
    const std::pair<double, const char*> cases[]{{0, "0"},          {999, "999"},           {1234, "1,234"},
                                                 {-1000, "-1,000"}, {1234567, "1,234,567"}, {2.33, "2.33"},
                                                 {-999.5, "-999.5"}};
    for (const auto& [number, text] : cases) EXPECT_EQ(localNumber(number), text);
}

}  // namespace
