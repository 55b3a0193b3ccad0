/*
 * Checks who keeps textures alive and what a lookup gives when a texture is gone. Atlases are
 * registered with the shared managers, looked up by name and disposed of again; a failed lookup
 * gives the manager's EMPTY texture and not null. The managers are singletons, and misses of the
 * TextureManager are noted in missingContent, so the tests clear that list after provoking some.
 */
#include "media/TextureManager.h"

#include <gtest/gtest.h>

#include "data/Param.h"
#include "media/SkinThumbTextureManager.h"
#include "media/SpecialStageTextureManager.h"
#include "platform/drawing/MissingContent.h"

namespace {

// Makes one region for each character of names, 10 wide and 7 high, side by side from the left.
// The list stays in full-size coordinates while the texture shrinks with the scale. The picture is
// 100 wide at full size, so ten names fit.
std::shared_ptr<const TextureAtlas> atlas(const std::string& names, double scale = 1) {
    std::string list = "<TextureAtlas>";
    int x = 0;
    for (const char name : names) {
        list += std::string("<SubTexture name='") + name + "' x='" + std::to_string(10 * x++) +
                "' y='0' width='10' height='7'/>";
    }
    const int width = static_cast<int>(100 * scale);
    return std::make_shared<TextureAtlas>(Texture::color(width, width, 0xFFFF0000), list + "</TextureAtlas>", scale);
}

class TextureManagerTest : public testing::Test {
protected:
    TextureManager& textures = TextureManager::instance();
};

TEST_F(TextureManagerTest, AnAtlasGoesWithItsLastHolderAndStaysWhereItIsSeen) {
    textures.loadTextureAtlas("WindowSetting", "one window");
    textures.loadTextureAtlas("WindowSetting", "another");
    const auto image = textures.createImage("window_setting_root_label_title", true);
    EXPECT_EQ(image->pivotX(), image->width() / 2);
    EXPECT_FALSE(image->isTouchable());

    textures.disposeTextureAtlas("WindowSetting", "another");
    // A holder who never loaded the atlas must not use up the claim of another, or the texture
    // would vanish from under the one window that is left.
    textures.disposeTextureAtlas("WindowSetting", "who never loaded it");
    EXPECT_EQ(textures.getTexture("window_setting_root_label_title"), image->texture());

    textures.disposeTextureAtlas("WindowSetting", "one window");
    EXPECT_EQ(textures.getTexture("window_setting_root_label_title"), TextureManager::EMPTY());
    // The image holds its texture itself, so the picture outlives the atlas although the name no
    // longer leads to it.
    EXPECT_GT(image->texture()->width(), 64) << "it is still on the screen";
    missingContent::forget();

    textures.loadTextureAtlas("WindowSetting");
    EXPECT_NE(textures.getTexture("window_setting_root_label_title"), TextureManager::EMPTY());
}

TEST_F(TextureManagerTest, AreasOfTheMapAreApart) {
    const auto first = atlas("ab"), second = atlas("bc");
    textures.loadMapFromTextureAtlas(3, {first, second});
    textures.loadMapFromTextureAtlas(3, {atlas("d")});
    // Both atlases have a "b"; the earlier one in the list wins.
    EXPECT_EQ(textures.getMapTexture("b", 3), first->texture("b")) << "the first one stays";
    EXPECT_EQ(textures.getMapTexture("c", 3), second->texture("c"));
    EXPECT_EQ(textures.getMapTexture("d", 3), TextureManager::EMPTY()) << "the area was there already";
    EXPECT_EQ(textures.getMapTexture("a", 4), TextureManager::EMPTY());
    // Textures of a map are found only through their area, not by the general lookup.
    EXPECT_EQ(textures.getTexture("a"), TextureManager::EMPTY());
    textures.disposeMap(3);
    EXPECT_EQ(textures.getMapTexture("a", 3), TextureManager::EMPTY());
    missingContent::forget();
}

TEST_F(TextureManagerTest, WeakDevicesHaveHalfOfEveryPicture) {
    Param::MAP_SIZE_USE_RETINA = false;
    // The scale is asked for after the flag was changed. Region "b" begins at 10 in the list and
    // so at 5 in the halved picture, and its height of 7 becomes 3.5.
    const auto halved = atlas("abc", TextureManager::mapScale());
    EXPECT_EQ(halved->texture("b")->regionInStorage().x, 5);
    EXPECT_EQ(halved->texture("b")->height(), 3.5);
    // Half of 101 is 50.5, which is rounded up to whole pixels; without the second argument the
    // bitmap keeps its size.
    EXPECT_EQ(TextureManager::createTextureFromBitmap(Bitmap(101, 51), true)->width(), 51);
    EXPECT_EQ(TextureManager::createTextureFromBitmap(Bitmap(101, 51))->width(), 101);
}

TEST_F(TextureManagerTest, SpecialStagesTellWhatTheyLack) {
    auto& special = SpecialStageTextureManager::instance();
    special.setStageAtlas(atlas("a"));
    special.setMenuTextureAtlas("7", atlas("m"));
    // The part is 7 high with its pivot at 3.5. Its upper edge at 96.5 is moved to 97, and 97 +
    // 3.5 is 100.5.
    EXPECT_EQ(special.addSpecialStageParts("a", 200, 100, true)->y(), 100.5) << "its edge is on a whole pixel";
    EXPECT_NE(special.getMenuTexture("7", "m"), SpecialStageTextureManager::EMPTY());
    EXPECT_EQ(special.getMenuTexture("8", "m"), SpecialStageTextureManager::EMPTY());
    // The two managers have separate EMPTY textures, so a result has to be compared with the one
    // of the manager that was asked.
    EXPECT_NE(SpecialStageTextureManager::EMPTY(), TextureManager::EMPTY());
    special.disposeSpecialStageAllTextures();
    EXPECT_FALSE(special.getStageAtlas());
    EXPECT_EQ(special.getStageTexture("a"), SpecialStageTextureManager::EMPTY());
    EXPECT_TRUE(special.getMenuTextures().empty());
}

TEST_F(TextureManagerTest, ThumbnailsOfSkinsGoOneByOne) {
    auto& thumbnails = SkinThumbTextureManager::instance();
    thumbnails.setSkinThumbTextureAtlas("1", atlas("a"));
    thumbnails.setSkinThumbTextureAtlas("2", atlas("b"));
    thumbnails.disposeSkinThumbTextureAtlas("1");
    EXPECT_FALSE(thumbnails.getSkinThumbTextureAtlas("1"));
    EXPECT_TRUE(thumbnails.getSkinThumbTextureAtlas("2"));
    // Without an atlas there is still an image, so callers needn't check for null.
    EXPECT_EQ(SkinThumbTextureManager::createImage(nullptr)->texture(), TextureManager::EMPTY());
}

}  // namespace
