/*
 * Checks decoding, scaling, drawing and the effects on pictures in memory by comparing single
 * pixels. Colours go in as alpha, red, green, blue and pass through Bitmap::pixel, while stored
 * pixels have red in the lowest byte and their colours already multiplied by alpha. That is why
 * half of a colour is half in all four bytes.
 */
#include "platform/drawing/Bitmap.h"

#include <gtest/gtest.h>

#include "platform/data/Files.h"

namespace {

constexpr Bitmap::Pixel ORANGE = 0xFF0080FF;  // alpha, blue, green, red

TEST(Bitmap, ReadsThreeKindsOfPictures) {
    // The path is relative, so the tests have to be started from the top folder of the project.
    const Files pictures("tests/platform/drawing");
    Bitmap mixed(3, 2, Bitmap::pixel(0x80FF8000));
    mixed.at(2, 1) = 0;
    EXPECT_EQ(Bitmap::decode(mixed.toPng())->pixels(), mixed.pixels());
    for (const char* name : {"orange.gif", "orange.jpg"}) {
        const auto picture = Bitmap::decode(pictures.read(name).value());
        ASSERT_TRUE(picture) << name;
        EXPECT_EQ(picture->width(), 2);
        // Compares the four channels one by one; JPEG loses a little, hence the 2.
        for (int shift = 0; shift < 32; shift += 8) {
            EXPECT_NEAR(picture->at(1, 1) >> shift & 255, ORANGE >> shift & 255, 2) << name;
        }
    }
}

TEST(Bitmap, RefusesWhatIsCutShortTooLargeOrSomethingElse) {
    const Files pictures("tests/platform/drawing");
    const Bitmap picture(40, 40, ORANGE);
    for (const std::string& whole : {picture.toPng(), *pictures.read("orange.gif"), *pictures.read("orange.jpg")}) {
        // At least five bytes are missing each time. Shorter cuts aren't tried, as they may touch
        // only the closing marks.
        for (std::size_t length = 0; length + 4 < whole.size(); ++length) {
            ASSERT_FALSE(Bitmap::decode(std::string_view(whole).substr(0, length))) << whole.substr(0, 4) << length;
        }
    }
    EXPECT_FALSE(Bitmap::decode(Bitmap(10'000, 1).toPng()));
    EXPECT_FALSE(Bitmap::decode("<svg xmlns='http://www.w3.org/2000/svg' width='9' height='9'/>"));
    EXPECT_FALSE(Bitmap::decode("<html>404</html>"));
}

TEST(Bitmap, IsDrawnOntoAnother) {
    EXPECT_EQ(Bitmap(101, 51).resized(0.5, 0.5).width(), 51);
    EXPECT_EQ(Bitmap(101, 51).resized(0.5, 0.5).height(), 26);
    // 78 * (50.0 / 78) may come out a trace above 50, and sizes are rounded up, as 50.5 to 51
    // above. The trace must not add a pixel.
    EXPECT_EQ(Bitmap(78, 78).resized(50.0 / 78, 50.0 / 78).width(), 50);

    Bitmap chequered(4, 4, ORANGE);
    for (int i = 0; i < 4; ++i) chequered.at(i, i) = chequered.at(i, 3 - i) = 0;
    const Bitmap before = chequered;
    Bitmap target(4, 4);
    target.draw(chequered, 2, 1, 0.5, 0.5);
    EXPECT_EQ(chequered.pixels(), before.pixels());
    EXPECT_EQ(target.at(1, 1), 0U);
    // This pixel covers four of the source, two orange and two empty, so each byte of 0xFF0080FF
    // is halved. Drawn at half size from 2, 1, the picture ends before row 3.
    EXPECT_EQ(target.at(2, 1), 0x80004080U) << "smoothed, and transparent where both are";
    EXPECT_EQ(target.at(3, 3), 0U);
}

TEST(Bitmap, IsCutPutTintedAndMasked) {
    Bitmap picture(3, 2, ORANGE);
    picture.put(Bitmap(2, 1), 2, 1);
    EXPECT_EQ(picture.at(2, 1), 0U) << "it replaces, also with nothing";
    // Reaches past the right and the lower edge and still has the size asked for.
    const Bitmap part = picture.part(2, 1, 2, 2);
    EXPECT_EQ(part.width(), 2);
    EXPECT_EQ(picture.part(1, 0, 1, 1).at(0, 0), ORANGE);

    Bitmap grey(1, 1, Bitmap::pixel(0xFF646464));
    grey.tint(0xFF0000, 0.25);
    // A quarter of the way from 100 to the colour: red is 75 + 63.75, about 139 = 0x8B, the others
    // 75 = 0x4B.
    EXPECT_EQ(grey.at(0, 0), Bitmap::pixel(0xFF8B4B4B));

    Bitmap mask(50, 50);
    mask.fillCircle(25, 25, 20, 0xFFFFFFFF);
    mask.fillCircle(10, 25, 10, 0xFFFFFFFF);
    const Bitmap seen = Bitmap(50, 50, ORANGE).maskedBy(mask);
    // The circle reaches up to y = 5, so row 6 is inside and row 3 is not.
    EXPECT_EQ(seen.at(25, 6), ORANGE);
    EXPECT_EQ(seen.at(25, 3), 0U);
    EXPECT_EQ(seen.at(6, 25), ORANGE) << "a later circle leaves no edge in an earlier one";
    EXPECT_EQ(seen.at(48, 48), 0U);
}

TEST(Bitmap, NoiseFitsToItselfAndIsAlwaysTheSame) {
    const Bitmap noise = Bitmap::noise(200, 60, 40, 10, 2, 5);
    EXPECT_EQ(noise.pixels(), Bitmap::noise(200, 60, 40, 10, 2, 5).pixels());
    const auto red = [&](int x, int y) { return static_cast<int>(noise.at(x, y) & 255); };
    int darkest = 255, brightest = 0;
    for (int x = 0; x < 200; ++x) {
        // The first row has to follow the last as smoothly as any other neighbour, or repeated
        // pictures would show a seam.
        EXPECT_NEAR(red(x, 0), red(x, 59), 60);
        for (int y = 1; y < 60; ++y) {
            ASSERT_NEAR(red(x, y), red(x, y - 1), 60);
            darkest = std::min(darkest, red(x, y));
            brightest = std::max(brightest, red(x, y));
        }
    }
    // A picture of one even grey would pass everything above.
    EXPECT_GT(brightest - darkest, 100);
}

}  // namespace
