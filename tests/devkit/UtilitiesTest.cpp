/*
 * Checks small helpers for texts, numbers and lists by fixed examples. Two sets of helpers exist,
 * one of them in the namespace brambletoft, and equal class names do not mean equal behaviour,
 * which the two ways of shuffling show. The random helpers are checked by rules that must hold for
 * each result, not by exact values.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "devkit/ArrayUtil.h"
#include "devkit/MathUtil.h"
#include "devkit/StringUtil.h"
#include "devkit/brambletoft/ArrayUtil.h"
#include "devkit/brambletoft/MathUtil.h"
#include "devkit/brambletoft/StringUtil.h"

TEST(UtilitiesTest, TextsAreGroupedCutAndFilled) {
    EXPECT_EQ(StringUtil::toPriceString("1000000"), "1,000,000");
    EXPECT_EQ(StringUtil::toPriceString("987"), "987");
    // Groups are counted from the end, so a short one comes first: 100 and then 0000.
    EXPECT_EQ(StringUtil::toPriceString("1000000", 4, "."), "100.0000");
    // The length counts characters, not bytes, and includes the ellipsis: six characters become
    // three and "…", while exactly four stay as they are.
    EXPECT_EQ(StringUtil::toAbbrString("お金持ちの人", 4), "お金持…");
    EXPECT_EQ(StringUtil::toAbbrString("お金持ち", 4), "お金持ち");
    EXPECT_EQ(StringUtil::toFilledString("5", 3), "  5");
    EXPECT_EQ(StringUtil::toFilledString("5", 3, "0", false), "500");
    // Three places are free. The filling is repeated and cut at its outer end, so "ab" gives
    // "bab".
    EXPECT_EQ(StringUtil::toFilledString("5", 4, "ab"), "bab5");
    EXPECT_EQ(brambletoft::StringUtil::convert("7", 2), "07");
    // A text longer than the wanted length is kept whole, not cut.
    EXPECT_EQ(brambletoft::StringUtil::convert("10000", 4), "10000");
}

TEST(UtilitiesTest, TextsAreCleanedAndSearched) {
    EXPECT_EQ(StringUtil::removeReturn("a\r\nb\tc\f"), "abc");
    // The wide Japanese space counts as a space too, and the other end is left alone.
    EXPECT_EQ(StringUtil::removeHeadSpace("　 名前 "), "名前 ");
    EXPECT_EQ(StringUtil::removeTailSpace(" 名前\n　"), " 名前");
    std::string matches;
    const auto places = StringUtil::find("one two", std::regex("[a-z]+"), true,
                                         [&](std::size_t, const std::string& match) { matches += match + "."; });
    EXPECT_EQ(places, (std::vector<std::size_t>{0, 4}));
    EXPECT_EQ(matches, "one.two.");
    // Without the flag the search ends at the first match.
    EXPECT_EQ(StringUtil::find("one two", std::regex("[a-z]+"), false).size(), 1U);
}

TEST(UtilitiesTest, NumbersAreMappedWithinTheirRange) {
    EXPECT_EQ(MathUtil::map(-5, 0, 10, 100, 50), 100);
    // The target range may run downwards: halfway from 100 to 50 is 75. Values outside the source
    // range stop at its ends.
    EXPECT_EQ(MathUtil::map(5, 0, 10, 100, 50), 75);
    EXPECT_EQ(MathUtil::map(15, 0, 10, 100, 50), 50);
    // The last two are weights: (10 × 1 + 20 × 3) / 4 = 17.5.
    EXPECT_EQ(MathUtil::combine(10, 20, 1, 3), 17.5);
    EXPECT_NEAR(brambletoft::MathUtil::getRoundNum(2.346, 3), 2.35, 1e-12);
    EXPECT_NEAR(brambletoft::MathUtil::getRoundIntegerNum(1250, 2), 1300, 1e-9);
}

TEST(UtilitiesTest, ACurveRunsThroughItsPoints) {
    const auto curve = brambletoft::MathUtil::SplineStream({{0, 0}, {3, 4}, {6, 0}}, 2);
    // Two steps for each of the two stretches, and the starting point: 2 × 2 + 1 = 5. The given
    // points stand at the even places.
    ASSERT_EQ(curve.size(), 5U);
    EXPECT_EQ(curve[0], (Point{0, 0}));
    EXPECT_EQ(curve[2], (Point{3, 4}));
    EXPECT_EQ(curve[4], (Point{6, 0}));
    // Natural ends, and the top in the middle.
    EXPECT_NEAR(curve[1].x, 1.5, 1e-9);
    // The straight line would give 2 here. The bend of a natural cubic spline, with second
    // derivatives 0, -12 and 0, adds 12 / 16 = 0.75.
    EXPECT_NEAR(curve[1].y, 2.75, 1e-9);
    EXPECT_NEAR(curve[3].y, 2.75, 1e-9);
}

// They are not the same: in one of them no element may stay.
TEST(UtilitiesTest, ListsAreShuffledInTwoWays) {
    const std::vector<double> ordered = ArrayUtil::step(4);
    bool hasStayed = false;
    for (int i = 0; i < 200; ++i) {
        const auto moved = ArrayUtil::shuffle(ordered);
        for (std::size_t k = 0; k < ordered.size(); ++k) EXPECT_NE(moved[k], ordered[k]);
        std::vector<double> any = ordered;
        // This one shuffles in place, hence the copy; the other returns a new list.
        brambletoft::ArrayUtil::getShuffleArray(any);
        hasStayed |= any[0] == ordered[0];
        EXPECT_TRUE(std::ranges::is_permutation(any, ordered));
    }
    // If all orders are equally likely, the first element stays in one of four, so 200 tries
    // without it are practically impossible.
    EXPECT_TRUE(hasStayed);
    // Two elements have just one order in which neither stays.
    EXPECT_EQ(ArrayUtil::shuffle(std::vector{1, 2}), (std::vector{2, 1}));

    std::vector<double> rest = ordered;
    const double chosen = ArrayUtil::chooose(rest, true);
    // The chosen element is taken out of the list itself. A count of 0 needs distinct values,
    // which the list has.
    EXPECT_EQ(std::ranges::count(rest, chosen), 0);
    EXPECT_EQ(rest.size(), 3U);
}
