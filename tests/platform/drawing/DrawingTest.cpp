/*
 * Puts small scenes on the one shared stage, reads the result back as pixels and compares colors.
 * The window is 64 by 96 pixels while the layout is 640 by 960 units, so ten units make one pixel,
 * and the pixel at (30, 30) shows the units from 300 to 309. A scene is built from images of plain
 * color, changed, then read again, so that state kept between frames is tested along with the
 * drawing itself. Further tests count presented frames and draw calls, lose the graphics context,
 * and draw into textures.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <functional>
#include <random>

#include "platform/drawing/ColorMatrixFilter.h"
#include "platform/drawing/ColorQuad.h"
#include "platform/drawing/DistortedSprite.h"
#include "platform/drawing/Graphics.h"
#include "platform/drawing/Image.h"
#include "platform/drawing/PackedTexture.h"
#include "platform/drawing/QuadBatch.h"
#include "platform/drawing/RenderTexture.h"
#include "platform/drawing/Stage.h"
#include "platform/drawing/TextField.h"
#include "platform/drawing/TextureAtlas.h"
#include "platform/window/Window.h"

namespace {

// Stage::instance() outlives the single test, so a background color set by one test would still be
// there in the next. SetUp() therefore puts black back before a scene is built.
class Drawing : public testing::Test {
protected:
    void SetUp() override {
        // Skipping inside SetUp() also keeps the body of the test from running, so no test reads
        // pixels without an open window.
        if (!window.isOpen()) GTEST_SKIP() << "no GPU, not even a simulated one";
        stage.setColor(0x000000);
    }

    // Red, green and blue of one place, 0xRRGGBB.
    std::uint32_t at(int x, int y) {
        // Asks for a new picture on every call, so changes made since the last call are in it. A
        // Bitmap::Pixel holds red in its lowest byte and blue in bits 16 to 23, hence the two
        // swapped shifts; green stays where it is.
        const Bitmap::Pixel pixel = stage.picture().at(x, y);
        return (pixel & 255) << 16 | (pixel & 0xFF00) | (pixel >> 16 & 255);
    }

    Window window{{64, 96, true}};
    Stage& stage = Stage::instance();
};

TEST_F(Drawing, TheSystemAloneStandsOnWhite) {
    // The dialog is 320 units wide and fills pixels 0 to 31. Pixel 10 must show its red, and pixel
    // 50 white instead of the green of the game, which is not in the system layer.
    Image game(Texture::color(64, 96, 0xFF00FF00)), dialog(Texture::color(320, 960, 0xFFFF0000));
    stage.root().addChild(game);
    stage.nativeLayer().addChild(dialog);
    const Bitmap picture = stage.pictureOfSystem();
    ASSERT_EQ(picture.width(), 64);
    EXPECT_EQ(picture.at(10, 10), Bitmap::pixel(0xFFFF0000));
    EXPECT_EQ(picture.at(50, 10), Bitmap::pixel(0xFFFFFFFF));
}

TEST_F(Drawing, MixesAsTheModeSays) {
    struct Case {
        const char* mode;
        std::uint32_t below, above, result;
    };
    // Worked by hand per channel: 0x80 is 128/255, so half white on black gives 0x80 and half
    // black on white 255 - 128 = 0x7F. Multiply gives 128 * 128 / 255 = 64 = 0x40, and screen 128
    // + 128 - 64 = 192 = 0xC0. A name that is not known covers like "normal".
    const Case cases[] = {
        {"normal", 0x000000, 0x80FFFFFF, 0x808080},     {"add", 0x000000, 0x80FFFFFF, 0x808080},
        {"add", 0x404040, 0xFF404040, 0x808080},        {"CUSTOM_ADD", 0x000000, 0x80FFFFFF, 0x808080},
        {"MAP_BUTTON", 0xFFFFFF, 0x80000000, 0x7F7F7F}, {"multiply", 0x808080, 0xFF808080, 0x404040},
        {"screen", 0x808080, 0xFF808080, 0xC0C0C0},     {"no such mode", 0x000000, 0xFF123456, 0x123456},
    };
    for (const Case& one : cases) {
        // The lower image is made opaque and stretched over the whole stage, so nothing from the
        // case before can shine through.
        Image below(Texture::color(10, 10, 0xFF000000 | one.below)), above(Texture::color(10, 10, one.above));
        for (Image* image : {&below, &above}) {
            image->setWidth(640);
            image->setHeight(960);
            stage.root().addChild(*image);
        }
        above.setBlendMode(one.mode);
        EXPECT_EQ(at(30, 30), one.result) << one.mode;
    }
}

// What does not move is not written again, but what is drawn before it comes and goes.
TEST_F(Drawing, NothingOldComesBack) {
    // The coin covers a tenth of a pixel in the corner, far from the place that is read. It
    // matters only because it stands before the text in the drawing order: if the text were taken
    // from its data of the first frame when the coin returns, the last reading would be 0x808080
    // again.
    Image coin(Texture::color(1, 1, 0xFFFFFFFF)), text(Texture::color(640, 960, 0xFFFFFFFF));
    stage.root().addChild(coin);
    stage.root().addChild(text);
    text.setAlpha(0.5);
    EXPECT_EQ(at(30, 30), 0x808080U);
    coin.setVisible(false);
    text.setAlpha(1);
    EXPECT_EQ(at(30, 30), 0xFFFFFFU);
    coin.setVisible(true);
    EXPECT_EQ(at(30, 30), 0xFFFFFFU);
}

TEST_F(Drawing, IsOnlyDoneWhenSomethingLooksDifferent) {
    int shown = 0;
    stage.present = [&] { ++shown; };
    // Applies the change, draws twice and counts the calls of present. One means that the first
    // draw showed the change and the second found nothing new; two would mean that a change is
    // never settled.
    const auto draws = [&](const std::function<void()>& change) {
        change();
        const int before = shown;
        stage.draw();
        stage.draw();
        return shown - before;
    };
    Sprite group;
    Image coin(Texture::color(10, 10, 0xFFFFFFFF)), hidden(Texture::color(10, 10, 0xFFFFFFFF));
    TextField text(100, 50, "円", "DF_FUTOMARUGOTHIC", 24);
    const auto filter = std::make_shared<ColorMatrixFilter>();
    coin.setFilter(filter);
    for (DisplayObject* child : std::initializer_list<DisplayObject*>{&coin, &hidden, &text}) group.addChild(*child);
    hidden.setVisible(false);
    stage.root().addChild(group);
    // Shows the finished scene once, so that building it is not counted with the first change
    // below.
    stage.draw();

    // The changes build on one another, so their order counts: the text must be rewritten while it
    // is still in the group, and the group stays at x = 1 for the last check of this test.
    const std::pair<const char*, std::function<void()>> seen[]{
        {"moved", [&] { group.setX(1); }},
        {"filtered", [&] { filter->adjustBrightness(-0.5); }},
        {"written", [&] { text.setText("元"); }},
        {"gone", [&] { group.removeChild(text); }},
        {"mixed", [&] { coin.setBlendMode("screen"); }},
        {"another picture", [&] { coin.setTexture(Texture::color(10, 10, 0xFF0000FF)); }},
        {"the color behind", [&] { stage.setColor(0x123456); }},
        {"looked at", [&] { stage.picture(); }},
        {"uncovered", [&] { stage.drawAnew(); }},
    };
    for (const auto& [name, change] : seen) EXPECT_EQ(draws(change), 1) << name;
    EXPECT_EQ(draws([] {}), 0);
    EXPECT_EQ(draws([&] { hidden.setX(5); }), 0);
    // The group already stands at 1, so going to 9 and back leaves the same look. What counts is
    // the state at the time of drawing, not that a setter was called.
    EXPECT_EQ(draws([&] { group.setX(9), group.setX(1); }), 0);
}

TEST_F(Drawing, OpacityModeAndFilterComeFromTheParents) {
    Sprite outer, inner;
    Image image(Texture::color(640, 960, 0xFFFFFFFF));
    stage.root().addChild(outer);
    outer.addChild(inner);
    inner.addChild(image);
    outer.setAlpha(0.5);
    inner.setAlpha(0.5);
    // Opacities multiply down the tree: 0.5 * 0.5 * 255 is about 64, which is 0x40.
    EXPECT_EQ(at(5, 5), 0x404040U);

    const auto filter = std::make_shared<ColorMatrixFilter>();
    outer.setAlpha(1);
    inner.setAlpha(1);
    image.setColor(0x404040);
    outer.setFilter(filter);
    // Twelve steps of 0.5 go far beyond white. The same steps back must end at 0x404040, which
    // works only if the filter keeps the unlimited sum; had it been cut off at white on the way,
    // the result would be black.
    for (int i = 0; i < 12; ++i) filter->adjustBrightness(0.5);
    EXPECT_EQ(at(5, 5), 0xFFFFFFU);
    for (int i = 0; i < 12; ++i) filter->adjustBrightness(-0.5);
    EXPECT_EQ(at(5, 5), 0x404040U) << "steps add up before the result is limited";
}

TEST_F(Drawing, ClipsIntersect) {
    Sprite outer, inner;
    Image image(Texture::color(640, 960, 0xFFFFFFFF));
    stage.root().addChild(outer);
    outer.addChild(inner);
    inner.addChild(image);
    // The clips share the units from 160 to 320, which are pixels 16 to 31. Pixel 8 lies outside
    // the inner clip, pixel 40 outside the outer one, and 24 within both.
    outer.setClip(Rectangle{0, 0, 320, 960});
    inner.setClip(Rectangle{160, 0, 480, 960});
    EXPECT_EQ(at(8, 50), 0x000000U);
    EXPECT_EQ(at(24, 50), 0xFFFFFFU);
    EXPECT_EQ(at(40, 50), 0x000000U);
}

TEST_F(Drawing, AClipShowsAsManyPixelsAsAPictureOfItsSize) {
    Sprite window;
    // The white image is exactly as wide as the clip. Were the clip rounded up to 11 pixels, the
    // red image behind would show as a line in pixel 10, whose middle at 10.5 is beyond 10.4.
    Image behind(Texture::color(640, 960, 0xFFFF0000)), front(Texture::color(104, 960, 0xFFFFFFFF));
    stage.root().addChild(window);
    window.addChild(behind);
    window.addChild(front);
    window.setClip(Rectangle{0, 0, 104, 960});  // 10.4 pixels
    EXPECT_EQ(at(9, 50), 0xFFFFFFU);
    EXPECT_EQ(at(10, 50), 0x000000U);
}

TEST_F(Drawing, ChangesShowThoughPlacesAreKept) {
    Sprite group;
    Image image(Texture::color(100, 100, 0xFFFF0000));
    group.addChild(image);
    stage.root().addChild(group);
    EXPECT_EQ(at(5, 5), 0xFF0000U);
    group.setVisible(false);
    // Moved while hidden, so the new place must be taken up when the group is shown again: pixels
    // 20 to 29 instead of 0 to 9.
    group.setX(200);
    EXPECT_EQ(at(5, 5), 0x000000U);
    group.setVisible(true);
    EXPECT_EQ(at(5, 5), 0x000000U);
    EXPECT_EQ(at(25, 5), 0xFF0000U);
}

TEST_F(Drawing, PicturesComeBackAfterTheGpuWasLost) {
    Image image(Texture::color(640, 960, 0xFF00FF00));
    stage.root().addChild(image);
    EXPECT_EQ(at(5, 5), 0x00FF00U);
    // Throws away what the GPU holds. The image is not touched afterwards, so its texture has to
    // be brought back without help from the test.
    Graphics::instance().loseContext();
    EXPECT_EQ(at(5, 5), 0x00FF00U);
}

TEST_F(Drawing, ManyPicturesAreBoundTogether) {
    std::vector<Owned<Image>> images;
    for (std::uint32_t i = 0; i < 24; ++i) {
        // The number goes into the blue channel, and at 20 units apart image i begins at pixel 2 *
        // i. Each is 8 units wide, enough to cover the middle of its pixel but not the next one,
        // so pixel 46 shows image 23 with 23 * 10 = 230 and pixel 1 stays black.
        images.push_back(make<Image>(Texture::color(8, 8, 0xFF000000 | i * 10)));
        images.back()->setX(i * 20);
        // Mixing in a second mode at every third image shows that a change between these two modes
        // does not begin a new draw call: 24 pictures still need 24 / 8 = 3.
        if (i % 3 == 0) images.back()->setBlendMode("add");
        stage.root().addChild(*images.back());
    }
    EXPECT_EQ(at(1, 0), 0x000000U);
    EXPECT_EQ(stage.statistics().drawCalls, 3) << "eight pictures at a time, whether they cover or add";
    EXPECT_EQ(at(46, 0), 230U);

    // Destroying the last twelve also takes them off the stage. Pixel 22 belongs to image 11,
    // hence 110, and the twelve that are left now take one call each.
    images.resize(12);
    EXPECT_EQ(at(22, 0), 110U) << "each has its own picture again";
    EXPECT_EQ(stage.statistics().drawCalls, 12);
}

TEST_F(Drawing, APictureMayComeBackToWhereItStood) {
    const TexturePtr white = Texture::color(100, 100, 0xFFFFFFFF);
    // Both images share one texture and one size, so they differ in nothing but their place. When
    // the lower one returns, the upper one moves back in the drawing order to where it was in the
    // first frame, and its old place at the top left must not return with it.
    Image below(white), above(white);
    below.setX(400);
    stage.root().addChild(below);
    stage.root().addChild(above);
    EXPECT_EQ(at(5, 5), 0xFFFFFFU);
    below.setVisible(false);
    above.setY(500);
    EXPECT_EQ(at(5, 55), 0xFFFFFFU);
    below.setVisible(true);
    EXPECT_EQ(at(5, 55), 0xFFFFFFU);
    EXPECT_EQ(at(5, 5), 0x000000U);
}

// Whatever changes between two frames, what was kept of the last one looks as if it were drawn anew.
TEST_F(Drawing, KeptPicturesLookLikeNewOnes) {
    // The fixed seed makes every run take the same steps, so a frame number reported by a failure
    // can be reached again.
    std::mt19937 random(1);
    const auto any = [&](std::size_t count) { return random() % count; };
    const auto filter = std::make_shared<ColorMatrixFilter>();
    filter->adjustBrightness(0.3);
    const TexturePtr textures[] = {Texture::color(80, 80, 0xFFFF0000), Texture::color(120, 60, 0x8000FF00),
                                   Texture::color(60, 160, 0xC00000FF), nullptr};
    std::vector<std::unique_ptr<Sprite>> groups;
    std::vector<std::unique_ptr<Image>> images;
    // The stage and the groups take references; the vectors own the objects and keep them alive
    // even while they are removed from the tree.
    for (int i = 0; i < 3; ++i) stage.root().addChild(*groups.emplace_back(std::make_unique<Sprite>()));
    for (int i = 0; i < 5; ++i) groups[0]->addChild(*images.emplace_back(std::make_unique<Image>(textures[0])));

    stage.setColor(0x406080);
    int shown = 0;
    for (int frame = 0; frame < 2000; ++frame) {
        for (std::size_t changes = any(3); changes > 0; --changes) {
            Image& image = *images[any(images.size())];
            const std::size_t number = any(groups.size());
            Sprite& group = *groups[number];
            // One time in twelve the change goes to a group, which carries its children along;
            // otherwise to a single image.
            DisplayObject& object = any(12) ? static_cast<DisplayObject&>(image) : group;
            // Half of the changes switch visibility, a third move the object, and the last sixth
            // is spread evenly over the eleven numbered cases.
            switch (any(2) ? 3 : any(3) ? 11 : any(11)) {  // most come, go and move
            case 0: groups[any(4) ? 0 : number]->addChild(image); break;
            // A group goes to the root or into the group numbered one lower, and group 0 only to
            // the root. So 2 may stand in 1 and 1 in 0, but no group can end up inside itself.
            case 1: (any(2) || number == 0 ? stage.root() : *groups[number - 1]).addChild(group); break;
            case 2: image.removeFromParent(); break;
            case 3: image.setVisible(any(2) > 0); break;
            case 4: object.setAlpha(static_cast<double>(1 + any(4)) / 4); break;
            case 5: object.setRotation(static_cast<double>(any(3)) / 4); break;
            case 6: group.setBlendMode(std::array{"", "add", "multiply", "normal"}[any(4)]); break;
            case 7: group.setFilter(any(3) ? nullptr : filter); break;
            case 8: group.setClip(any(3) ? std::nullopt : std::optional(Rectangle{0, 0, 300, 300})); break;
            case 9: image.setTexture(textures[any(8) ? 0 : any(4)]); break;
            case 10: image.setColor(static_cast<unsigned>(random() & 0xFFFFFF)); break;
            default: object.moveTo(static_cast<double>(any(300)), static_cast<double>(any(400)));
            }
        }
        // Taken in every frame, though compared in every twentieth only, so that kept state passes
        // through up to twenty frames of changes before it is checked.
        const Bitmap kept = stage.picture();
        if (frame % 20 != 19) continue;
        // Counts pictures with at least two colors. Of the 100 compared, more than 50 must show
        // something, or the test would pass by comparing empty stages.
        shown += std::ranges::any_of(kept.pixels(), [&](Bitmap::Pixel pixel) { return pixel != kept.pixels().back(); });
        stage.resize(64, 96);  // everything is placed anew
        ASSERT_EQ(kept.pixels(), stage.picture().pixels()) << "frame " << frame;
    }
    EXPECT_GT(shown, 50);
}

TEST_F(Drawing, PicturesAreDrawnWhileTheGameRuns) {
    RenderTexture canvas(64, 96);
    Sprite group;
    Image coin(Texture::color(20, 20, 0xFFFFFFFF)), eraser(Texture::color(10, 10, 0xFFFFFFFF));
    group.addChild(coin);
    coin.setX(5);
    // The place and scale of the drawn object itself must not count, only the point given to
    // draw(). The coin inside keeps its x of 5 and so lands at 10 + 5 = 15, covering 15 to 34
    // across and 3 to 22 down.
    group.moveTo(1000, 1000);
    group.setScale(0);
    canvas.draw(group, {10, 3});
    eraser.setBlendMode("erase");
    // Erases the upper left quarter of the coin, 15 to 24 across and 3 to 12 down.
    canvas.draw(eraser, {15, 3});

    Image shown(canvas.texture());
    // At scale 10 one pixel of the canvas fills one pixel of the window, so the places read below
    // are those of the canvas.
    shown.setScale(10);
    stage.root().addChild(shown);
    EXPECT_EQ(at(27, 5), 0xFFFFFFU) << "its children stand in it as ever";
    EXPECT_EQ(at(14, 5), 0x000000U);
    EXPECT_EQ(at(17, 5), 0x000000U) << "erased";
    EXPECT_EQ(at(17, 20), 0xFFFFFFU);

    TextureAtlas atlas(canvas.texture());
    // The region begins three rows above the canvas and must keep its full height of 10 instead of
    // being cut to 7.
    atlas.addRegion("first", {25, -3, 10, 10});
    EXPECT_EQ(atlas.texture("first")->height(), 10);
    shown.setTexture(atlas.texture("first"));
    shown.readjustSize();
    // Ten columns now fill the 64 pixels of the window, 6.4 for each. Window row 30 falls in
    // region row 4, which is canvas row 1 and above the coin; window row 50 falls in region row 7,
    // canvas row 4, inside it.
    shown.setScale(64);
    EXPECT_EQ(at(32, 30), 0x000000U) << "above the upper edge";
    EXPECT_EQ(at(32, 50), 0xFFFFFFU);

    // What was drawn into the canvas exists on the GPU alone, so after a loss it has to be drawn
    // again by this function.
    canvas.restore = [&] { canvas.draw(coin, {25, 0}); };
    Graphics::instance().loseContext();
    EXPECT_EQ(at(32, 50), 0xFFFFFFU);
    canvas.clear();
    EXPECT_EQ(at(32, 50), 0x000000U);
}

TEST_F(Drawing, HotAirBendsByAMap) {
    // The upper half of the map takes each point from 100 to the right.
    Bitmap map(640, 960, 0xFF808080);
    // The gray of 0x80 stands for no shift. White is 127 steps above it, and 127 / 255 of the
    // given 200 is about 100 units, or ten pixels.
    map.put(Bitmap(640, 480, 0xFFFFFFFF), 0, 0);
    DistortedSprite air(Texture::fromBitmap(map), {200, 0});
    Image coin(Texture::color(100, 960, 0xFFFFFFFF));
    coin.setX(300);
    air.addChild(coin);
    stage.root().addChild(air);
    // The coin fills pixels 30 to 39. In the upper half pixel 25 shows what stands at 35, and 35
    // what stands at 45, which is nothing; the lower half shows the coin in its own place.
    EXPECT_EQ(at(25, 20), 0xFFFFFFU);
    EXPECT_EQ(at(35, 20), 0x000000U);
    EXPECT_EQ(at(25, 70), 0x000000U);
    EXPECT_EQ(at(35, 70), 0xFFFFFFU);
    // Moves the map up by half its height, so its neutral lower half now lies over row 20.
    air.setMapPoint({0, -480});
    EXPECT_EQ(at(35, 20), 0xFFFFFFU);
}

TEST_F(Drawing, CornersHaveColorsOfTheirOwn) {
    ColorQuad sea(640, 960);
    for (const auto corner : {ColorQuad::TOP_LEFT, ColorQuad::TOP_RIGHT}) sea.setColor(corner, 0xFF0000);
    for (const auto corner : {ColorQuad::BOTTOM_LEFT, ColorQuad::BOTTOM_RIGHT}) sea.setColor(corner, 0x0000FF);
    stage.root().addChild(sea);
    EXPECT_GT(at(30, 1) >> 16, 0xF0U);
    EXPECT_GT(at(30, 94) & 255, 0xF0U);
    // Row 48 is halfway down, where half of the red is left; the tolerance covers the half row
    // between the pixel's middle and the true center.
    EXPECT_NEAR(double(at(10, 48) >> 16), 128, 4);
}

TEST_F(Drawing, WhatIsDrawnMuchSmallerComesFromItsSmallerCopies) {
    Bitmap stripes(256, 384, 0xFF000000);
    for (int y = 0; y < 384; ++y) {
        // One column in four is white, so the mean brightness is 255 / 4, about 64.
        for (int x = 0; x < 256; x += 4) stripes.at(x, y) = 0xFFFFFFFF;
    }
    const auto brightness = [&](bool hasSmallerCopies) {
        const Pixels pixels = packedTexture::unpack(packedTexture::pack(stripes, hasSmallerCopies));
        Image image(Texture::fromPixels(pixels, {}));
        // One window pixel spans four columns. The middle of pixel 30 falls at column 122, between
        // the white ones at 120 and 124, so a plain reading finds black and only the smaller
        // copies carry the mean.
        image.setScale(2.5);  // a quarter of its pixels
        stage.root().addChild(image);
        return double(at(30, 30) & 255);
    };
    EXPECT_EQ(brightness(false), 0) << "falls between the stripes";
    EXPECT_NEAR(brightness(true), 64, 2);
}

TEST_F(Drawing, CopiesArePutDownWithoutObjects) {
    Image coin(Texture::color(10, 10, 0xFFFFFFFF));
    QuadBatch batch;
    // The same coin is changed and added twice without being on the stage itself, so the batch
    // must keep place and size as they were at each add(). The squares reach from 0 to 100 and
    // from 300 to 500 units, which gives the width of 500.
    for (const double x : {0.0, 300.0}) {
        coin.moveTo(x, 100);
        coin.setScale(x > 0 ? 20 : 10);
        batch.add(coin);
    }
    stage.root().addChild(batch);
    EXPECT_EQ(at(5, 15), 0xFFFFFFU);
    EXPECT_EQ(at(15, 15), 0x000000U);
    EXPECT_EQ(at(45, 25), 0xFFFFFFU);
    EXPECT_EQ(batch.width(), 500);
    batch.clear();
    EXPECT_EQ(at(5, 15), 0x000000U);
}

}  // namespace
