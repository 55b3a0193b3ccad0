/*
 * Draws figures in a real window and reads the pixels back. Each test builds an object, hands it
 * to show, which puts it on the stage and keeps a picture of the whole stage, and then compares
 * single places through the red channel. The background is black and most drawings are white or
 * grey, so red alone tells how much of a pixel is covered. What is checked are edges, corners and
 * seams, where a shift of half a pixel would show.
 */
#include <gtest/gtest.h>

#include "platform/drawing/NineSliceImage.h"
#include "platform/drawing/Shape.h"
#include "platform/drawing/Stage.h"
#include "platform/drawing/TiledImage.h"
#include "platform/window/Window.h"

namespace {

// One pixel of the screen for each unit of the layout.
class Figures : public testing::Test {
protected:
    void SetUp() override {
        // Skipping here also keeps the test's body from running, so no test draws without a
        // window.
        if (!window.isOpen()) GTEST_SKIP() << "no GPU, not even a simulated one";
        Stage::instance().setColor(0x000000);
    }

    void show(DisplayObject& object) {
        // Adding the same object again is fine; the tiles are shown once for each scale.
        Stage::instance().root().addChild(object);
        picture = Stage::instance().picture();
    }
    // The strength of the red light at a place.
    int at(int x, int y) const { return static_cast<int>(picture.at(x, y) & 255); }

    Window window{{640, 960, true}};
    Bitmap picture;
};

TEST_F(Figures, ShapesAreFilledToTheirEdgeAndMeasuredWithTheirLine) {
    Shape shape;
    shape.setFill(0xFFFFFF, 0.5);
    shape.drawRectangle({10, 10, 20, 20});
    EXPECT_EQ(shape.bounds(), (Rectangle{10, 10, 20, 20}));
    shape.setLine(4, 0xFFFFFF);
    // An invisible fill, so that only the line of the next figure leaves pixels. Being 4 wide
    // around x = 100, it covers columns 98 to 101.
    shape.setFill(0, 0);
    shape.drawPolyline({{100, 10}, {100, 50}});
    shape.setLine(0, 0xFFFFFF);
    // A line of width 0 is still one pixel wide. The half puts it in the middle of column 200, so
    // it doesn't spread over two.
    shape.drawLine({200.5, 10}, {200.5, 50});
    shape.setNoLine();
    shape.setFill(0xFFFFFF);
    // The 20 is the whole width of a corner's curve, so its radius is 10: the pixel at 305, 15
    // lies inside, though a radius of 20 would leave it out.
    shape.drawRoundRectangle({300, 10, 40, 40}, 20);
    shape.drawCircle({420, 30}, 20);
    show(shape);
    const std::tuple<int, int, int> cases[] = {
        {9, 20, 0},   {10, 20, 128},  {29, 29, 128},  {30, 29, 0},                  // half white, sharp edges
        {97, 30, 0},  {98, 30, 255},  {101, 30, 255}, {102, 30, 0},                 // four pixels
        {199, 30, 0}, {200, 30, 255}, {201, 30, 0},                                 // one
        {301, 11, 0}, {305, 15, 255}, {320, 10, 255}, {401, 30, 255}, {404, 14, 0}  // round corners
    };
    for (const auto& [x, y, light] : cases) EXPECT_NEAR(at(x, y), light, 1) << x << ", " << y;
}

TEST_F(Figures, ATriangleTakesOnePixelOfItsTextureForEachUnit) {
    Shape ray;
    Bitmap line(5, 1, Bitmap::pixel(0xFF333333));
    line.at(1, 0) = line.at(3, 0) = Bitmap::pixel(0xFF999999);
    line.at(2, 0) = ~0U;
    // The texture isn't stretched over the triangle. At scale 4 its bright middle, 2.5 units from
    // the tip at x = 100, lands on x = 110, and x = 300 is unit 50, far past the 5 pixels, where
    // the last one, 0x33 = 51, is repeated.
    ray.drawTriangle({0, 50}, {100, 0}, {100, 100}, *Texture::fromBitmap(line));
    ray.moveTo(100, 100);
    ray.setScale(4);
    show(ray);
    EXPECT_LT(at(101, 300), 80) << "dark at its tip";
    EXPECT_GT(at(110, 300), 235) << "brightest 2.5 units on";
    EXPECT_NEAR(at(300, 300), 51, 2) << "the edge goes on";
}

TEST_F(Figures, FramesKeepTheirCorners) {
    Bitmap source(60, 110, Bitmap::pixel(0xFF000000));
    for (int y = 0; y < 90; ++y) {
        for (int x = 0; x < 25; ++x) source.at(x, y) = ~0U;
    }
    // The white part fills exactly the upper left corner, 25 by 90. If it were stretched with the
    // frame, white would reach the two places beside it.
    NineSliceImage frame(Texture::fromBitmap(source), {25, 90, 10, 10});
    frame.setSize(300, 400);
    EXPECT_EQ(frame.width(), 300);
    show(frame);
    for (const auto& [x, y, light] : {std::tuple{24, 89, 255}, {26, 50, 0}, {10, 92, 0}}) EXPECT_EQ(at(x, y), light);
}

TEST_F(Figures, TilesRepeatARegionOfAnAtlasWithoutSeams) {
    Bitmap atlas(30, 30, ~0U);
    for (int i = 0; i < 10; ++i) atlas.at(10 + i, 10 + i) = Bitmap::pixel(0xFF000000);
    TiledImage tiles(Texture::region(Texture::fromBitmap(atlas), {10, 10, 10, 10}), 95, 42);
    EXPECT_EQ(tiles.width(), 95);
    show(tiles);
    // Row 41 is row 1 of the fifth tile, where the diagonal is black in column 1.
    for (int x = 0; x < 95; ++x) EXPECT_EQ(at(x, 41), x % 10 == 1 ? 0 : 255) << x;
    EXPECT_EQ(at(95, 20), 0);
}

TEST_F(Figures, TilesShowNothingFromBesideTheirTexture) {
    Bitmap atlas(84, 84, 0);
    for (int y = 10; y < 74; ++y) {
        for (int x = 10; x < 74; ++x) atlas.at(x, y) = ~0U;
    }
    TiledImage tiles(Texture::region(Texture::fromBitmap(atlas), {10, 10, 64, 64}), 640, 640);
    for (const double scale : {683 / 640.0, 1279 / 640.0, 1.5, 1.1, 0.9}) {
        tiles.setScale(scale);
        show(tiles);
        // The smallest scale makes the tiles 576 pixels wide, so 570 stay inside at every scale.
        // Any mixing with the transparent surroundings of the region would darken a pixel at a
        // seam.
        for (int i = 0; i < 570; ++i) {
            ASSERT_EQ(at(i, 5), 255) << scale << ", column " << i;
            ASSERT_EQ(at(5, i), 255) << scale << ", row " << i;
        }
    }
}

TEST_F(Figures, TexturesMadeAtRunTime) {
    const Bitmap ray = Bitmap::ray(64, 0xFF0000);
    const auto red = [&ray](int x, int y) { return ray.at(x, y) & 255; };
    EXPECT_GT(red(16, 32), 240U);
    for (const auto& [x, y] : {std::pair{0, 0}, {16, 23}, {32, 15}, {63, 32}, {63, 0}}) {
        EXPECT_LT(red(x, y), 10U) << x << ", " << y;
    }
    const Bitmap ball = Bitmap::radialGradient(100, 100, 50, 50, 80, 0.5);
    EXPECT_GT(ball.at(50, 50) & 255, 120U);
    // This is 45 pixels from the middle, past half of the 80, so only black at half strength is
    // left.
    EXPECT_EQ(ball.at(95, 50), Bitmap::pixel(0x80000000));
}

}  // namespace
