/*
 * Plays fingers on a scrolled list frame by frame and checks where the list comes to rest. Touches
 * go in through TouchInput, and the scroller moves the list as the run loop advances, so a touch
 * and the frames after it belong together. The viewport is 400 high, which makes 400 minus the
 * content's height the lowest place of the list. Since the list eases, drifts and springs back,
 * most places are checked only after it has settled.
 */
#include "devkit/QztTouchScroll.h"

#include <gtest/gtest.h>

#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/TouchInput.h"

namespace {

struct QztTouchScrollTest : testing::Test, Owner {
    Image area{Texture::empty(640, 400)};
    Sprite list, bars;
    std::string log;
    Owned<QztTouchScroll> scroll;

    // Without a width it is a list, which only scrolls.
    void start(double width, double height, const QztTouchScrollOptions& options) {
        // The area that takes the touches and the list are put on the stage before the scroller is
        // made and started.
        Stage::instance().root().addChild(area);
        Stage::instance().root().addChild(list);
        scroll = make<QztTouchScroll>(list, area, Rectangle{0, 0, width, height},
                                      Rectangle{0, 0, width > 0 ? 640.0 : 0.0, 400}, &bars);
        for (const EventType type : {QztTouchScroll::SCROLL_START, QztTouchScroll::SCROLL_END}) {
            scroll->addEventListener(type, *this, [this](const Event& event) { log += event.type().name() + " "; });
        }
        scroll->start(options);
    }
    void startList(double height) { start(0, height, {.direction = QztTouchScrollDirection::VERTICAL}); }

    // So many frames with the fingers moving so far in each.
    void drag(std::vector<Point>& fingers, std::vector<Point> steps, int frames) {
        for (int frame = 0; frame < frames; ++frame) {
            for (std::size_t i = 0; i < fingers.size(); ++i) {
                fingers[i] = {fingers[i].x + steps[i].x, fingers[i].y + steps[i].y};
                TouchInput::instance().moved(static_cast<int>(i), fingers[i]);
            }
            // Only after the last finger has moved, so that a pinch is seen as one movement per
            // frame.
            RunLoop::instance().advanceFrame();
        }
    }
    // The same from the first touch until the fingers are lifted.
    void swipe(std::vector<Point> fingers, std::vector<Point> steps, int frames) {
        for (std::size_t i = 0; i < fingers.size(); ++i) TouchInput::instance().began(static_cast<int>(i), fingers[i]);
        drag(fingers, std::move(steps), frames);
        for (std::size_t i = 0; i < fingers.size(); ++i) TouchInput::instance().ended(static_cast<int>(i), fingers[i]);
    }
    // Far more frames than drifting and springing back need in these tests.
    void settle() { RunLoop::instance().advanceFrames(600); }
};

TEST_F(QztTouchScrollTest, FollowsAndDriftsOn) {
    startList(2000);
    // The finger goes 200 up and also 180 to the side, which a vertical list must ignore.
    swipe({{300, 350}}, {{9, -10}}, 20);
    const double released = list.y();
    EXPECT_NEAR(released, -170, 15) << "all but the way until it counted as a drag, and what the easing still lacks";
    EXPECT_EQ(list.x(), 0);
    settle();
    EXPECT_LT(list.y(), released - 100);
    EXPECT_EQ(scroll->scrollY(), list.y());
    EXPECT_EQ(log, "scrollStart scrollEnd ");

    // A finger stops it where it is.
    swipe({{300, 350}}, {{0, -10}}, 10);
    RunLoop::instance().advanceFrame();
    // This finger is not lifted while the list settles, so the list has to stand still under it.
    // The scrolling counts as ended all the same.
    TouchInput::instance().began(0, {300, 200});
    const double caught = list.y();
    settle();
    EXPECT_EQ(list.y(), caught);
    EXPECT_EQ(log, "scrollStart scrollEnd scrollStart scrollEnd ");
}

TEST_F(QztTouchScrollTest, SpringsBackFromItsEdges) {
    startList(1000);
    std::vector<Point> finger{{300, 100}};
    TouchInput::instance().began(0, finger[0]);
    drag(finger, {{0, 24}}, 1);  // it counts as a drag from here on
    drag(finger, {{0, 10}}, 10);
    // The finger rests so that the easing can catch up. Beyond the edge the list follows only half
    // the way: 10 times 10 gives 50.
    drag(finger, {{0, 0}}, 30);
    EXPECT_NEAR(list.y(), 50, 0.1);
    TouchInput::instance().ended(0, finger[0]);
    settle();
    EXPECT_EQ(list.y(), 0);

    swipe({{300, 390}}, {{0, -38}}, 10);
    settle();
    // The end of the list: 400 - 1000 = -600.
    EXPECT_EQ(list.y(), -600);

    // A tap that catches it beyond its edge doesn't keep it there.
    swipe({{300, 10}}, {{0, 38}}, 30);
    // Three frames are too few to spring back, so the tap below meets the list while it is still
    // beyond its edge.
    RunLoop::instance().advanceFrames(3);
    EXPECT_GT(list.y(), 0);
    swipe({{300, 200}}, {{0, 0}}, 2);
    settle();
    EXPECT_EQ(list.y(), 0);

    scroll->updateContentHeight(300, false);
    EXPECT_EQ(list.y(), 0) << "what is shorter than its viewport stays at the start";
    // An empty list must not disturb the scale, though there is no height to compare with.
    scroll->updateContentHeight(0, false);
    EXPECT_EQ(list.scaleY(), 1);
}

TEST_F(QztTouchScrollTest, LeavesNoGapWhenItsContentBecomesShorter) {
    startList(2000);
    swipe({{300, 50}}, {{0, 10}}, 20);
    settle();
    scroll->updateContentHeight(1900, false);
    EXPECT_EQ(list.y(), 0) << "the finger had pulled it down";
    swipe({{300, 350}}, {{0, -40}}, 100);
    settle();
    // 400 - 1900 = -1500. With 100 less content the end moves to -1400, and the list has to follow
    // or a gap would show below it.
    EXPECT_EQ(list.y(), -1500);
    scroll->updateContentHeight(1800, false);
    EXPECT_EQ(list.y(), -1400);
}

TEST_F(QztTouchScrollTest, ZoomsWithinItsLimits) {
    start(1280, 800, {.maxScale = 1});
    // Starts at the largest scale and away from the edges; update without easing puts it there at
    // once.
    scroll->setTargetRect(-300, -200, 1);
    scroll->update(false);
    // The fingers go from 40 to 240 apart, which would be six times the size, but maxScale holds
    // it at 1.
    swipe({{300, 200}, {340, 200}}, {{-5, 0}, {5, 0}}, 20);
    settle();
    EXPECT_EQ(list.scaleX(), 1);

    // From 440 down to 24 apart would be far smaller than allowed. It stops at 640/1280 = 0.5,
    // where the content just fills the viewport and only 0, 0 is left as its place.
    swipe({{100, 200}, {540, 200}}, {{8, 0}, {-8, 0}}, 26);
    settle();
    EXPECT_NEAR(list.scaleX(), 0.5, 0.001) << "it fills the viewport";
    EXPECT_NEAR(list.x(), 0, 0.1);
    EXPECT_NEAR(list.y(), 0, 0.1);
}

TEST_F(QztTouchScrollTest, ShowsWhereItIs) {
    start(640, 1600, {.direction = QztTouchScrollDirection::VERTICAL});
    const DisplayObject& bar = bars.childAt(1);
    EXPECT_EQ(bar.alpha(), 0);
    swipe({{300, 390}}, {{0, -38}}, 10);
    EXPECT_EQ(bar.alpha(), 1);
    // 400 of 1600 are visible, so the bar takes a quarter of 400.
    EXPECT_EQ(bar.height(), 100) << "a quarter is seen";
    // Ends the drift left by the swipe, which could otherwise move the list away from the place
    // set next.
    scroll->stop(true);
    scroll->setTargetRect(0, -1200, 1);
    scroll->update(false);
    // -1200 is the end of the list, and there the bar keeps 2 from the lower edge, as it does from
    // the right one.
    EXPECT_EQ(bar.y() + bar.height(), 398);
    EXPECT_EQ(bar.x() + bar.width(), 638);
}

}  // namespace
