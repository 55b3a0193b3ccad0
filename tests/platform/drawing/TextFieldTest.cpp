/*
 * Measures texts instead of looking at them. A bitmap font with round numbers, registered under
 * the name "letters", gives sizes that can be worked out by hand. For the vector font widths and
 * heights are compared with one another, since they depend on the font: missing letters, line
 * breaks, and the same text at other pixel scales.
 */
#include "platform/drawing/TextField.h"

#include <gtest/gtest.h>

#include "platform/drawing/BitmapFont.h"
#include "platform/drawing/Stage.h"
#include "platform/drawing/VectorFont.h"

namespace {

// Digits and kana 10 wide in lines of 20.
class TextFieldTest : public testing::Test {
protected:
    TextFieldTest() {
        std::string chars;
        for (const char32_t letter : U"0123あいう") {
            // The array also contains the closing zero of the literal, which is no letter.
            if (letter) {
                chars += "<char id='" + std::to_string(std::uint32_t(letter)) +
                         "' x='0' y='0' width='8' height='18' xoffset='1' yoffset='1' xadvance='10'/>";
            }
        }
        Font::add("letters", std::make_shared<BitmapFont>(
                                 Texture::empty(100, 100),
                                 *Xml::parse("<font><info face='letters' size='20'/><common lineHeight='20'/><chars>" +
                                             chars + "</chars></font>")));
    }
};

TEST_F(TextFieldTest, ABoxTakesTheMeasureOfItsTextAtOnce) {
    TextField text(120, 48, "123", "letters");
    EXPECT_EQ(text.width(), 120);
    EXPECT_EQ(text.textWidth(), 30);
    text.setAutoSize(true, true);
    EXPECT_EQ(text.width(), 30);
    EXPECT_EQ(text.height(), 20);
    // The longer line has four letters of 10 and there are two lines of 20, so the box becomes 40
    // by 40. It follows each later change without a further call.
    text.setText("1\n1230");
    EXPECT_EQ(text.width(), 40);
    EXPECT_EQ(text.height(), 40);
    text.setFontSize(40);
    EXPECT_EQ(text.width(), 80);
    text.setText("");
    EXPECT_EQ(text.width(), 0);
}

TEST_F(TextFieldTest, WhatTheVectorFontLacksIsABox) {
    const auto widthOf = [](std::string_view text) {
        return TextField(200, 40, text, "DF_FUTOMARUGOTHIC", 24).textWidth();
    };
    const double box = widthOf("□");
    ASSERT_GT(box, 0);
    // Some of these are two code points, such as a heart with its variation selector or a hand
    // with a skin tone, yet they take a single box.
    for (const char* name : {"😀", "한", "ع", "❤️", "👍🏽"}) EXPECT_EQ(widthOf(name), box) << name;
    EXPECT_EQ(widthOf("👩‍💻"), 2 * box) << "the joiner draws nothing";
    EXPECT_EQ(widthOf("か\u3099"), widthOf("か"));
}

TEST_F(TextFieldTest, OnlyTheVectorFontBreaksLines) {
    // The bitmap text is 40 wide in a box of 25 and still stays on one line of 20.
    TextField bitmap(25, 20, "1230", "letters"), vector(100, 20, "かせぐかせぐ", "DF_FUTOMARUGOTHIC", 24);
    bitmap.setAutoSize(false, true);
    EXPECT_EQ(bitmap.height(), 20);
    vector.setAutoSize(false, true);
    const double twoLines = vector.height();
    vector.setText("かせぐ");
    EXPECT_EQ(vector.height() * 2, twoLines);
    vector.setText("か\nせ\nぐ");
    EXPECT_EQ(vector.height() * 2, twoLines * 3);
    // There is room for two letters, measured while each stands on a line of its own. Breaking by
    // width alone would give two lines, the second beginning with the small letter; keeping that
    // one with its neighbor takes three.
    TextField narrow(vector.textWidth() * 2.1, 20, "かせっぐ", "DF_FUTOMARUGOTHIC", 24);
    narrow.setAutoSize(false, true);
    EXPECT_EQ(narrow.height() * 2, twoLines * 3);  // no line begins with a small letter
    const TextField word(100, 20, "かせコイン", "DF_FUTOMARUGOTHIC", 24);
    // Three letters of size 24 take about 72 and four about 96, which would still fit into 100.
    // Staying below 80 thus shows that the line ended early, before the katakana word.
    EXPECT_LT(word.textWidth(), 80) << "a word in katakana was broken";
    const TextField phrase(100, 20, "金額をかせぐ", "DF_FUTOMARUGOTHIC", 24);
    EXPECT_LT(phrase.textWidth(), 80) << "a phrase was broken";
}

TEST(VectorFont, TextsAreAsWideOnEveryScreen) {
    const auto width = [](double pixelScale) {
        VectorFont::setPixelScale(pixelScale);
        return TextField(600, 50, "7,500万円かせぐ", "DF_FUTOMARUGOTHIC", 30).textWidth();
    };
    const double usual = width(1);
    EXPECT_GT(usual, 150);
    // Letters are made at another resolution for each scale, but the layout must not shift by more
    // than half a unit.
    for (const double pixelScale : {0.5, 0.737, 2.0}) EXPECT_NEAR(width(pixelScale), usual, 0.5) << pixelScale;
}

TEST(VectorFont, LettersAreAsFineAsTheLayoutIsSeen) {
    const auto pixels = [] { return Font::named("DF_FUTOMARUGOTHIC")->glyph(U'円', 100).texture->height(); };
    Stage::instance().resize(640, 960);
    const double usual = pixels();
    const struct {
        int width, height;
        double finer;
    } windows[]{{1280, 1920, 2}, {1920, 960, 1}, {640, 1400, 1}};
    // The smaller of the two ratios to 640 by 960 decides: 1280 by 1920 gives 2, while 1920 by 960
    // gives min(3, 1) = 1. The glyph is fetched again after each resize.
    for (const auto& [width, height, finer] : windows) {
        Stage::instance().resize(width, height);
        EXPECT_NEAR(pixels(), usual * finer, 3) << width;
    }
}

}  // namespace
