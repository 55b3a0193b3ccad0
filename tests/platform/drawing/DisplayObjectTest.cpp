/*
 * Checks the tree of display objects without drawing: how places and sizes pass through scales,
 * rotation and pivots, how children change parents, which object a touch hits, and how a clip of
 * frames runs. Objects are often plain locals added by reference, so a parent has to let go of a
 * child that ends first. Blank textures serve only to give sizes.
 */
#include "platform/drawing/DisplayObject.h"

#include <gtest/gtest.h>

#include "platform/drawing/FrameClip.h"
#include "platform/drawing/Sprite.h"

namespace {

TexturePtr blank(double width, double height) {
    return Texture::empty(width, height);
}

void expectNear(Point actual, Point expected) {
    EXPECT_NEAR(actual.x, expected.x, 1e-9);
    EXPECT_NEAR(actual.y, expected.y, 1e-9);
}

TEST(DisplayObject, IsScaledThenTurnedAboutItsPivot) {
    Sprite stage, sprite;
    stage.addChild(sprite);
    sprite.moveTo(100, 50);
    sprite.setPivot(10, 0);
    sprite.setScaleX(2);
    sprite.setRotation(M_PI / 2);
    // 20 is 10 from the pivot, doubled to 20, turned a quarter to point down, then moved: 50 + 20
    // = 70.
    expectNear(sprite.toStage({20, 0}), {100, 70});
    expectNear(sprite.fromStage({100, 70}), {20, 0});

    sprite.setRotation(20);
    // Rotation is kept within one turn: 20 less three full turns, 18.8496, is 1.1504.
    EXPECT_NEAR(sprite.rotation(), 1.1504, 1e-4);
}

TEST(DisplayObject, PointsConvertBetweenDifferentScales) {
    Sprite stage, near, far;
    Image mark(blank(10, 10));
    stage.addChild(near);
    stage.addChild(far);
    far.addChild(mark);
    near.setScale(0.5);
    far.setScale(4);
    mark.moveTo(5, 5);
    // 5, 5 in the far one is 20, 20 on the stage at scale 4, and 40, 40 at scale 0.5.
    expectNear(mark.convertTo(near, {0, 0}), {40, 40});
}

TEST(DisplayObject, SizeIsNaturalSizeTimesScale) {
    Image image(blank(40, 20));
    image.setScale(0);
    // The scale comes from the natural width, 80 / 40 = 2. Taken from the present width, which is
    // 0, it could never recover.
    image.setWidth(80);
    EXPECT_EQ(image.scaleX(), 2);
    image.setScaleX(-1);
    EXPECT_EQ(image.width(), 40);

    Sprite empty;
    // Something without a size can't be stretched, so its scale is left alone.
    empty.setWidth(100);
    EXPECT_EQ(empty.scaleX(), 1);

    image.setScale(1);
    image.setTexture(blank(80, 80));
    EXPECT_EQ(image.width(), 40) << "a picture of another size is stretched to fit";
    image.readjustSize();
    EXPECT_EQ(image.width(), 80);
}

TEST(DisplayObject, AClipCutsTouchesAndTheMeasuredBox) {
    Sprite stage, banner;
    Image text(blank(500, 30));
    stage.addChild(banner);
    banner.addChild(text);
    text.setVisible(false);
    EXPECT_EQ(banner.width(), 500) << "what is hidden counts";
    text.setVisible(true);
    text.setX(-100);
    EXPECT_EQ(banner.bounds().x, -100);

    banner.setClip(Rectangle{0, 0, 200, 30});
    EXPECT_EQ(banner.width(), 200);
    EXPECT_EQ(stage.hitTest({150, 10}), &text);
    // The text reaches from -100 to 400, so it lies under this touch too, but the clip ends at
    // 200.
    EXPECT_EQ(stage.hitTest({250, 10}), nullptr);
}

TEST(Sprite, ChildrenMoveOverAndKeepTheirPlace) {
    Sprite first, second;
    Image a(blank(10, 10)), b(blank(10, 10));
    first.addChild(a);
    first.addChild(b);
    // Adding a child once more moves it to the top and doesn't count it twice.
    first.addChild(a);
    EXPECT_EQ(first.childIndex(a), 1);
    a.setX(7);
    second.addChild(a);
    EXPECT_EQ(a.parent(), &second);
    EXPECT_EQ(a.x(), 7);
    EXPECT_EQ(first.childCount(), 1);
}

TEST(Sprite, HitsTheTopmostThatTakesTouches) {
    Sprite stage;
    Image below(blank(50, 50)), above(blank(50, 50));
    stage.addChild(below);
    stage.addChild(above);
    above.setAlpha(0);
    EXPECT_EQ(stage.hitTest({5, 5}), &above) << "what can't be seen is still hit";
    above.setTouchable(false);
    EXPECT_EQ(stage.hitTest({5, 5}), &below);
    below.setVisible(false);
    EXPECT_EQ(stage.hitTest({5, 5}), nullptr);
}

TEST(Sprite, CanBeFilledAgainAfterItWasDisposed) {
    Sprite sprite;
    {
        Image gone(blank(5, 5));
        sprite.addChild(gone);
    }
    EXPECT_EQ(sprite.childCount(), 0) << "a child that goes away leaves its parent";

    Image& own = sprite.create<Image>(blank(10, 10));
    // The sprite owns what it creates. This reference has to turn empty on dispose, before
    // freeReleased runs, and a second dispose must do no harm.
    const Ref<Image> reference = own;
    sprite.dispose();
    sprite.dispose();
    EXPECT_FALSE(reference);
    EXPECT_EQ(sprite.childCount(), 0);
    sprite.create<Image>(blank(30, 10));
    EXPECT_EQ(sprite.width(), 30);
    freeReleased();
}

TEST(FrameClip, GoesOnAtItsFrameRateAndBeginsAgain) {
    FrameClip clip({blank(1, 1), blank(2, 1), blank(3, 1)}, 30);
    const auto step = [&](int frames) {
        // Each step is half a frame at 30 a second: after two steps comes frame 1, after six in
        // all the three frames are over and it is back at 0.
        for (int i = 0; i < frames; ++i) clip.advanceTime(1.0 / 60);
        return clip.currentFrame();
    };
    EXPECT_EQ(step(1), 0);
    EXPECT_EQ(step(1), 1);
    EXPECT_EQ(step(4), 0);
    clip.setCurrentFrame(2);
    // A paused clip ignores time but keeps its frame, while stop returns to the first.
    clip.pause();
    EXPECT_EQ(step(10), 2);
    clip.stop();
    EXPECT_EQ(clip.currentFrame(), 0);
}

}  // namespace
