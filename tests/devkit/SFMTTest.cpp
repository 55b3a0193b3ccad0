/*
 * Checks a seeded random number generator, from its raw 32-bit numbers up to the distributions
 * built on them. Fixed seeds make each draw repeatable, so the first tests compare exact values
 * and thereby also show how many raw numbers a call uses up. The later ones count or average many
 * draws and allow a margin.
 */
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
    // One fraction uses two numbers: the third gives the upper 32 bits, the second the 21 bits
    // below them. 1564997079 >> 11 is less than 2^21, so its share stays under 2^-32, one step of
    // the upper part. The draw after it is therefore the fourth number.
    EXPECT_EQ(generator.nextUnif(), 1510669302 * 0x1p-32 + (1564997079 >> 11) * 0x1p-53);
    EXPECT_EQ(generator.next(), 2930277156U);
}

TEST(SFMTTest, CanBeSeededByAKey) {
    SFMT generator(0);
    generator.initEx(std::array<std::uint32_t, 4>{0x1234, 0x5678, 0x9abc, 0xdef0});
    for (const std::uint32_t number : {2920711183U, 3885745737U, 3501893680U, 856470934U, 1421864068U}) {
        EXPECT_EQ(generator.next(), number);
    }
}

TEST(SFMTTest, HandsOutsOneNumberInPieces) {
    SFMT bits(1234), bytes(1234);
    std::uint32_t fromBits = 0, fromBytes = 0;
    // Both take the lowest part first. 32 bits or four bytes use up one number, so the 33rd bit is
    // the lowest of the second.
    for (int i = 0; i < 32; ++i) fromBits |= static_cast<std::uint32_t>(bits.nextBit()) << i;
    for (int i = 0; i < 32; i += 8) fromBytes |= static_cast<std::uint32_t>(bytes.nextByte()) << i;
    EXPECT_EQ(fromBits, 3440181298U);
    EXPECT_EQ(fromBytes, 3440181298U);
    EXPECT_EQ(bits.nextBit(), 1564997079 & 1);
}

TEST(SFMTTest, DrawsWithExactlyEqualChances) {
    SFMT generator(1234);
    // A bound of 0 gives 0 without using up a number: the next call still gets the first one,
    // whose top three bits make 6.
    EXPECT_EQ(generator.nextIntEx(0), 0);
    EXPECT_EQ(generator.nextIntEx(8), static_cast<int>(3440181298U >> 29));
    std::array<int, 3> counts{};
    // at() throws on a result outside 0 to 2. The standard deviation of a count is about 82, so
    // 400 is a wide margin.
    for (int i = 0; i < 30000; ++i) ++counts.at(static_cast<std::size_t>(generator.nextIntEx(3)));
    for (const int count : counts) EXPECT_NEAR(count, 10000, 400);
}

TEST(SFMTTest, DistributionsHaveTheirMeans) {
    struct Case {
        const char* name;
        double (*draw)(SFMT& generator);
        double mean;
    };
    for (const Case& c : {
             // The means follow from the parameters: 12 / (12 - 2) = 1.2 for F, and 1 / 0.25 = 4
             // for the geometric one, which counts the successful trial too; without it the mean
             // would be 3.
             Case{"exponential", [](SFMT& g) { return g.nextExp(); }, 1},
             Case{"normal", [](SFMT& g) { return g.nextNormal(); }, 0},
             Case{"gamma", [](SFMT& g) { return g.nextGamma(3); }, 3},
             Case{"small gamma", [](SFMT& g) { return g.nextGamma(0.5); }, 0.5},
             Case{"chi-square", [](SFMT& g) { return g.nextChisq(2); }, 2},
             Case{"beta", [](SFMT& g) { return g.nextBeta(1, 3); }, 0.25},
             Case{"F", [](SFMT& g) { return g.nextFDist(4, 12); }, 1.2},
             Case{"Student", [](SFMT& g) { return g.nextTDist(9); }, 0},
             Case{"geometric", [](SFMT& g) { return double(g.nextGeometric(0.25)); }, 4},
             Case{"triangle", [](SFMT& g) { return g.nextTriangle(); }, 0},
             Case{"binomial", [](SFMT& g) { return double(g.nextBinomial(10, 0.3)); }, 3},
             Case{"power", [](SFMT& g) { return g.nextPower(2); }, 0.75},
             Case{"logistic", [](SFMT& g) { return g.nextLogistic(); }, 0},
             Case{"Poisson", [](SFMT& g) { return double(g.nextPoisson(3)); }, 3},
             Case{"Weibull", [](SFMT& g) { return g.nextWeibull(1); }, 1},
             Case{"one direction", [](SFMT& g) { return std::abs(g.nextUnitVect(1)[0]); }, 1},
             Case{"correlation",
                  [](SFMT& g) {
                      // With means of 0 and variances of 1, the mean of the product is the
                      // correlation itself.
                      const Point p = g.nextBinormal(0.5);
                      return p.x * p.y;
                  },
                  0.5},
         }) {
        // A new generator for each case keeps the result independent of the order of the cases.
        SFMT generator(7);
        double sum = 0;
        constexpr int DRAWS = 40000;
        for (int i = 0; i < DRAWS; ++i) sum += c.draw(generator);
        EXPECT_NEAR(sum / DRAWS, c.mean, 0.05) << c.name;
    }
}
