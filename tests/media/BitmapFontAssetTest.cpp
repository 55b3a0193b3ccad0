#include "media/BitmapFontAsset.h"

#include <gtest/gtest.h>

#include "data/Param.h"
#include "platform/Font.h"
#include "platform/MissingContent.h"

namespace {

double advance(std::string_view font) {
    const auto found = Font::named(font);
    return found->glyph(U'1', found->size()).advance;
}

TEST(BitmapFontAsset, HasEveryFontFromTheStart) {
    BitmapFontAsset::registerToTextField();
    EXPECT_EQ(MissingContent::all(), std::vector<std::string>{});
    EXPECT_NE(Font::named("levelFont"), Font::named("no such font"));
    EXPECT_EQ(Font::named("dynamiteFont"), Font::named("no such font"));  // comes with the first play
}

TEST(BitmapFontAsset, HalvesThePlaysFontsWithItsAtlas) {
    const TexturePtr region = Texture::empty(512, 512);
    BitmapFontAsset::registerToTextFieldFromTexture("scoreFont", region, true);
    const double whole = advance("scoreFont");
    EXPECT_GT(whole, 0);
    Param::GAME_SIZE_USE_RETINA = false;
    BitmapFontAsset::registerToTextFieldFromTexture("scoreFont", region, true);
    EXPECT_EQ(advance("scoreFont"), whole / 2);
    BitmapFontAsset::registerToTextFieldFromTexture("scoreFont");
    EXPECT_EQ(advance("scoreFont"), whole);
}

}  // namespace
