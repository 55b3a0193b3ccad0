/*
 * Builds a sheet of five plain-colored regions, loads it in full and half size, and checks that
 * each region comes out whole in its own color. Each region is looked up in the loaded atlases,
 * stretched over the stage and read at its corners. The picture source is replaced by one that
 * counts its calls, which shows how often pixels are read again after the context is lost and
 * whether they are let go.
 */
#include "platform/drawing/SheetLoader.h"

#include <gtest/gtest.h>

#include "platform/drawing/Graphics.h"
#include "platform/drawing/Image.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/Window.h"

namespace {

// Places are in units of the full-size sheet. Only two levels between regions are free for a cut
// across the sheet: 902 to 904 and 1600 to 1602. Between them c ends at 1304 while d already
// begins at 1000.
struct Region {
    std::string name;
    Rectangle place;
    std::uint32_t color;
};
// Two rows that are apart, and one that reaches into the next.
const std::vector<Region> REGIONS{{"a", {2, 2, 500, 900}, 0xFF0000},
                                  {"b", {504, 2, 500, 600}, 0x00FF00},
                                  {"c", {2, 904, 500, 400}, 0x0000FF},
                                  {"d", {504, 1000, 500, 600}, 0xFFFF00},
                                  {"e", {2, 1602, 1000, 200}, 0x00FFFF}};

// A sheet and its list, whose numbers are those of a picture of full size.
sheetLoader::Sheet sheetOf(double scale) {
    Bitmap picture(static_cast<int>(1024 * scale), static_cast<int>(1804 * scale));
    std::string list = "<TextureAtlas>";
    for (const auto& [name, place, color] : REGIONS) {
        // Scales the drawn pixels only; the list below keeps the full numbers. At 0.5 region a is
        // 250 by 450 pixels but is still listed as 500 by 900.
        const auto length = [scale](double full) { return static_cast<int>(full * scale); };
        picture.put(Bitmap(length(place.width), length(place.height), Bitmap::pixel(0xFF000000 | color)),
                    length(place.x), length(place.y));
        const auto number = [](const char* of, double value) {
            return std::string(of) + "='" + std::to_string(int(value)) + "' ";
        };
        list += "<SubTexture name='" + name + "' " + number("x", place.x) + number("y", place.y) +
                number("width", place.width) + number("height", place.height) + "/>";
    }
    return {picture, [picture] { return Pixels(picture); }, list + "</TextureAtlas>", scale};
}

class SheetLoaderTest : public testing::TestWithParam<double>, public Owner {
protected:
    // The color of a region in all its corners, or 0 where they differ.
    static std::uint32_t colorOf(const sheetLoader::Atlases& atlases, const std::string& name) {
        // Takes the first atlas that knows the name. A region cut at the wrong place would show a
        // neighbor or an empty edge in one of its corners and so give 0, a color none of the
        // regions has.
        for (const auto& atlas : atlases) {
            const TexturePtr texture = atlas->texture(name);
            if (!texture) continue;
            Image image(texture);
            image.setWidth(640);
            image.setHeight(960);
            Stage::instance().root().addChild(image);
            const Bitmap seen = Stage::instance().picture();
            const Bitmap::Pixel pixel = seen.at(0, 0);
            const bool isOneColor = pixel == seen.at(63, 0) && pixel == seen.at(0, 95) && pixel == seen.at(63, 95);
            return isOneColor ? (pixel & 255) << 16 | (pixel & 0xFF00) | (pixel >> 16 & 255) : 0;
        }
        return 0;
    }

    const Window window{{64, 96, true}};
};

TEST_P(SheetLoaderTest, BringsEveryRegionWhole) {
    if (!window.isOpen()) GTEST_SKIP() << "no GPU, not even a simulated one";
    sheetLoader::Atlases atlases;
    sheetLoader::Sheet sheet = sheetOf(GetParam());
    int read = 0;
    std::weak_ptr<const void> pixels;
    sheet.read = [&, again = sheetOf(GetParam()).read] {
        ++read;
        Pixels copy(again());
        // Wraps the pixels in a new keeper that holds the former one, so the data stays valid
        // while the weak pointer can tell when the last user has let go.
        copy.keeper = std::make_shared<Pixels>(copy);
        pixels = copy.keeper;
        return copy;
    };
    sheetLoader::load(*this, std::move(sheet), [&](const sheetLoader::Atlases& parts) { atlases = parts; });
    RunLoop::instance().advanceFrames(3);
    EXPECT_EQ(atlases.size(), GetParam() == 1 ? 2U : 1U) << "a large one comes in parts";
    for (const Region& region : REGIONS) EXPECT_EQ(colorOf(atlases, region.name), region.color) << region.name;
    // After a loss the pixels are read once and shared by the parts. Five seconds later they must
    // be gone, so the second loss has to read again and the count rises to 2.
    for (const int losses : {1, 2}) {
        Graphics::instance().loseContext();
        for (const Region& region : REGIONS) EXPECT_EQ(colorOf(atlases, region.name), region.color) << region.name;
        EXPECT_EQ(read, losses) << "once for all parts";
        RunLoop::instance().advanceMilliseconds(5000);
        EXPECT_TRUE(pixels.expired());
    }
}
INSTANTIATE_TEST_SUITE_P(OfBothSizes, SheetLoaderTest, testing::Values(1, 0.5));

TEST(SheetLoader, TellsThatNothingCame) {
    for (const bool hasPicture : {false, true}) {
        sheetLoader::Sheet sheet = sheetOf(0.1);
        hasPicture ? void(sheet.list = "no list") : void(sheet.pixels = {});
        Owner owner;
        int told = 0;
        // An empty result adds 1 and a filled one 100, so a total of 1 proves a single call with
        // nothing in it. It is checked without advancing the run loop: the failure is told before
        // load() returns.
        sheetLoader::load(owner, sheet, [&](const sheetLoader::Atlases& parts) { told += parts.empty() ? 1 : 100; });
        EXPECT_EQ(told, 1);
    }
}

}  // namespace
