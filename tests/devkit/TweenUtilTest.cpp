/*
 * Runs tweens on sprites by advancing the run loop frame by frame, and looks at the sprites on the
 * way and at the end. The loop is shared by the tests, and a frame lasts 1/60 s, so times turn
 * into frame counts. What matters most is the end: places, scales and filters must be exactly as
 * expected.
 */
#include "devkit/TweenUtil.h"

#include <gtest/gtest.h>

#include "platform/drawing/Sprite.h"
#include "platform/flow/RunLoop.h"

namespace {

TEST(TweenUtil, HopsAlongARowAndEndsWhereItBegan) {
    Sprite first, second;
    // A row other than 0 shows that the hop is relative to where each sprite stands.
    second.setY(100);
    second.setScale(0);
    bool isDone = false;
    const TweenPtr wave = TweenUtil::getJumpWaveTween({first, second}, 1, 2);
    wave->onComplete(first, [&] { isDone = true; });
    wave->play();

    RunLoop::instance().advanceFrames(20);  // 0.33 s: the second one has hopped for 0.21 s
    EXPECT_NEAR(second.y(), 55, 2);
    EXPECT_NEAR(second.scaleX(), 1, 0.01);  // and popped up on its way
    RunLoop::instance().advanceFrames(218);
    EXPECT_FALSE(isDone);
    RunLoop::instance().advanceFrames(3);
    EXPECT_TRUE(isDone);
    EXPECT_EQ(first.y(), 0);
    EXPECT_EQ(second.y(), 100);
    EXPECT_EQ(second.scaleY(), 1);
}

TEST(TweenUtil, TakesItsFilterOffAfterAFlash) {
    Sprite target;
    EXPECT_EQ(TweenUtil::brightness(target, nullptr), nullptr);
    TweenUtil::brightnessAuto(target);
    RunLoop::instance().advanceFrames(9);
    // Each frame adds 0.03 × 255 = 7.65, so nine make 68.85; the margin is one frame.
    EXPECT_NEAR(target.filter()->matrix()[4], 9 * 0.03 * 255, 0.03 * 255 + 0.1);
    RunLoop::instance().advanceFrames(10);
    EXPECT_EQ(target.filter(), nullptr);
}

TEST(TweenUtil, ShakesWeakerAndWeaker) {
    Sprite target;
    // 1.2 s are 72 frames. Nothing here calls play(), yet the sprite must move: left at x = 0 it
    // would be 5 away from its place.
    TweenUtil::getDamageTween(target, 1.2, 30, 0.06, 0.9, 5, 6);
    double widest = 0;
    for (int frame = 0; frame < 72; ++frame) {
        RunLoop::instance().advanceFrame();
        // The first half is ignored, so only the faded rest of the shaking is measured.
        widest = frame < 36 ? 0 : std::max(widest, std::abs(target.x() - 5));
    }
    EXPECT_LT(widest, 0.05);
    RunLoop::instance().advanceFrame();
    EXPECT_EQ(target.x(), 5);
    EXPECT_EQ(target.y(), 6);
}

}  // namespace
