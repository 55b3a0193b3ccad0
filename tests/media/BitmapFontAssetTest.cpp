/*
 * Registers the bitmap fonts and asks for glyphs and texts, to see that the fonts are there and
 * have the right scale. Failed lookups collect in the missingContent list, so the tests that read
 * it empty it again at their end. Fonts are looked up by name, and a later registration changes
 * what the name gives.
 */
#include "media/BitmapFontAsset.h"

#include <gtest/gtest.h>

#include "data/Param.h"
#include "media/texts/Names.h"
#include "platform/drawing/Font.h"
#include "platform/drawing/MissingContent.h"
#include "platform/drawing/TextField.h"

namespace {

double advance(std::string_view font) {
    const auto found = Font::named(font);
    return found->glyph(U'1', found->size()).advance;
}

TEST(BitmapFontAsset, HasEveryFontFromTheStart) {
    BitmapFontAsset::registerToTextField();
    EXPECT_EQ(missingContent::all(), std::vector<std::string>{});
    // An unknown name gives a fallback font, so being equal to it means that a font isn't
    // registered.
    EXPECT_NE(Font::named("levelFont"), Font::named("no such font"));
    EXPECT_EQ(Font::named("dynamiteFont"), Font::named("no such font"));  // comes with the first play
    missingContent::forget();
}

TEST(BitmapFontAsset, HasEveryLetterOfTheTexts) {
    BitmapFontAsset::registerToTextField();
    const TextField areas(0, 0, StringBuilder::getAreaNameFromAreaID(2) + StringBuilder::getAreaNameFromAreaID(7),
                          "buttonFont");
    EXPECT_EQ(missingContent::all(), std::vector<std::string>{});
    const TextField unknown(0, 0, "龍1", "scoreFont");
    EXPECT_EQ(missingContent::all(), (std::vector<std::string>{"letter scoreFont 龍"}));
    missingContent::forget();
}

TEST(BitmapFontAsset, HalvesThePlaysFontsWithItsAtlas) {
    const TexturePtr region = Texture::empty(512, 512);
    BitmapFontAsset::registerToTextFieldFromTexture("scoreFont", region, true);
    const double whole = advance("scoreFont");
    EXPECT_GT(whole, 0);
    Param::GAME_SIZE_USE_RETINA = false;
    BitmapFontAsset::registerToTextFieldFromTexture("scoreFont", region, true);
    EXPECT_EQ(advance("scoreFont"), whole / 2);
    // The retina flag is still off here, yet the full advance returns: registering by name alone
    // doesn't halve.
    BitmapFontAsset::registerToTextFieldFromTexture("scoreFont");
    EXPECT_EQ(advance("scoreFont"), whole);
}

}  // namespace
