/*
 * Draws levels into slots of a sheet and compares pixels of the stage. A slot comes back as a
 * texture, and the helper seen sets such textures side by side and takes a picture. The tests hold
 * a slot against the same level drawn live, against itself after other slots were used, and
 * against itself after the graphics context was lost.
 */
#include "map/LevelSheet.h"

#include <gtest/gtest.h>

#include "media/TextureManager.h"
#include "platform/drawing/Graphics.h"
#include "platform/drawing/Stage.h"
#include "platform/window/Window.h"

namespace {

class LevelSheetTest : public testing::Test {
protected:
    void SetUp() override {
        if (!window.isOpen()) GTEST_SKIP() << "no GPU, not even a simulated one";
        Stage::instance().setColor(0x50E2EC);
        for (const auto atlas : {"Init", "Common"}) TextureManager::instance().loadTextureAtlas(atlas);
        sheet.emplace(1);
    }

    static LevelLook look(int number, int color, std::size_t stars) {
        LevelLook level;
        level.number = number;
        level.color = color;
        level.stars = stars;
        return level;
    }

    // What the player sees of some slots.
    Bitmap seen(std::initializer_list<TexturePtr> slots) {
        std::vector<Owned<Image>> images;
        for (const TexturePtr& slot : slots) {
            Image& image = *images.emplace_back(make<Image>(slot));
            // The new image is already counted, hence the minus one: the first stands at 0, the
            // second one slot's width further right.
            image.setX(static_cast<double>(images.size() - 1) * slot->width());
            Stage::instance().root().addChild(image);
        }
        return Stage::instance().picture();
    }

    Window window{{640, 960, true}};
    std::optional<LevelSheet> sheet;
};

TEST_F(LevelSheetTest, AFinishedPictureLooksLikeItsParts) {
    const Bitmap finished = seen({sheet->draw(17, look(18, 3, 2))});
    LevelCanvas parts;
    parts.show(look(18, 3, 2));
    parts.moveTo(62 + LevelSheet::MIDDLE_OF_LEVEL, 52);
    Stage::instance().root().addChild(parts);
    const Bitmap live = Stage::instance().picture();
    int different = 0;
    for (std::size_t i = 0; i < live.pixels().size(); ++i) {
        for (const int shift : {0, 8, 16}) {
            // Red, green and blue are compared one by one, and a difference of up to 3 is let
            // pass: 100 against 103 is the same, 100 against 104 counts.
            different += std::abs(int(live.pixels()[i] >> shift & 255) - int(finished.pixels()[i] >> shift & 255)) > 3;
        }
    }
    EXPECT_EQ(different, 0);
}

TEST_F(LevelSheetTest, ALevelIsDrawnAnewWithoutTouchingItsNeighbours) {
    const auto row = [&](std::size_t stars) {
        const TexturePtr left = sheet->draw(10, look(11, 0, 3)), right = sheet->draw(12, look(13, 0, 3)),
                         below = sheet->draw(21, look(22, 0, 3));
        return seen({left, sheet->draw(11, look(12, LevelLook::LOCKED, stars)), right, below});
    };
    const Bitmap clean = row(0);
    // Both get other contents than row gives them. Then row draws 10, 11, 12 and 21 again, but not
    // 1, and nothing of the 599 may remain in the picture.
    sheet->draw(11, look(599, 5, 3));
    sheet->draw(1, look(599, 5, 3));
    EXPECT_EQ(row(0).pixels(), clean.pixels());
}

TEST_F(LevelSheetTest, ItIsThereAgainAfterTheGpuWasLost) {
    const TexturePtr first = sheet->draw(0, look(1, 2, 1)), last = sheet->draw(79, look(80, 4, 3));
    const Bitmap before = seen({first, last});
    // The textures from before the loss are shown again without another call of draw.
    Graphics::instance().loseContext();
    EXPECT_EQ(seen({first, last}).pixels(), before.pixels());
}

}  // namespace
