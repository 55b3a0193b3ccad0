/*
 * Checks which objects hear of a finger, and when its touch is cancelled. The fixture builds stage
 * > root > window > button and gives the root to the shared TouchInput. Each listener writes its
 * name and one letter for each touch inside its object, so the log shows order, recipients and
 * phases at once. A touch is bound to its target when it begins; locks, covers, claims and quick
 * second clicks then decide whether it ends normally, is cancelled or is never heard.
 */
#include "platform/window/TouchInput.h"

#include <gtest/gtest.h>

#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/TransformGesture.h"

namespace {

struct TouchInputTest : testing::Test, Owner {
    TouchInput& input = TouchInput::instance();
    Sprite stage, root, window;
    Owned<Image> button = square();
    std::string log;

    TouchInputTest() {
        stage.addChild(root);
        root.addChild(window);
        window.addChild(*button);
        input.setRoot(root);
    }

    // 100 × 100 at the origin.
    static Owned<Image> square() { return make<Image>(Texture::empty(100, 100)); }

    void hear(DisplayObject& object, const std::string& name) {
        object.addEventListener(TouchEvent::TOUCH, *this, [this, &object, name](const Event& event) {
            log += name;
            for (const Touch& touch : dynamic_cast<const TouchEvent&>(event).touches(object)) {
                // The phase picks the letter: begun, moved, resting, ended, cancelled. So ".b"
                // means that one finger rests while a second one begins.
                log += "bm.ec"[static_cast<int>(touch.phase)];
            }
            log += ' ';
        });
    }
};

TEST_F(TouchInputTest, BelongsToTheObjectOnWhichItBegan) {
    hear(*button, "button:");
    hear(window, "window:");
    input.began(0, {50, 50});
    input.moved(0, {500, 500});
    // The target and those above it were settled when the finger came down, so button and window
    // both go on hearing of it after they are parted.
    window.removeChild(*button);
    input.moved(0, {501, 500});
    EXPECT_EQ(log, "button:b window:b button:m window:m button:m window:m ");

    log = "";
    // Now the button is destroyed during its touch. The rest of the chain must still hear the end,
    // and the move after it belongs to no touch.
    button.reset();
    hear(root, "root:");
    input.ended(0, {501, 500});
    input.moved(0, {502, 500});
    EXPECT_EQ(log, "window:e root:e ");
}

TEST_F(TouchInputTest, BesideEverythingItBelongsToTheRoot) {
    hear(window, "window:");
    hear(root, "root:");
    hear(stage, "stage:");
    input.began(0, {300, 300});
    EXPECT_EQ(log, "root:b stage:b ");
}

TEST_F(TouchInputTest, IsHeardByNobodyWhileTheRootIsLocked) {
    hear(stage, "stage:");
    root.setTouchable(false);
    input.began(0, {50, 50});
    input.ended(0, {50, 50});
    EXPECT_EQ(log, "");
}

TEST_F(TouchInputTest, EndsWithoutATapWhenTheRootIsLocked) {
    hear(*button, "button:");
    TransformGesture gesture(window);
    input.began(0, {50, 50});
    input.began(1, {60, 60});
    root.setTouchable(false);
    // The lock is noticed in the frame, and the fingers are cancelled one by one: "c." while the
    // second still rests, then "c" for it. The root is unlocked again before the finger lifts, so
    // the missing "e" shows that the touch was already over.
    RunLoop::instance().advanceFrame();
    root.setTouchable(true);
    input.ended(0, {50, 50});
    EXPECT_EQ(log, "button:b button:.b button:c. button:c ");
    EXPECT_EQ(gesture.touchCount(), 0);
}

TEST_F(TouchInputTest, EndsWithWhatIsLockedAroundIt) {
    hear(*button, "button:");
    input.began(0, {50, 50});
    window.setTouchable(false);
    // No frame has passed since the lock, so the end itself must look for it and become a cancel.
    input.ended(0, {50, 50});
    EXPECT_EQ(log, "button:b button:c ");
}

TEST_F(TouchInputTest, EndsUnderACoverButNotOnADialog) {
    Sprite native, dialogs;
    const Owned<Image> answer = square();
    answer->moveTo(200, 0);
    native.addChild(dialogs);
    dialogs.addChild(*answer);
    input.setNativeLayer(native);
    input.setDialogLayer(dialogs);
    hear(*button, "button:");
    hear(*answer, "answer:");
    input.began(0, {50, 50});
    input.began(1, {250, 50});
    // Cancels the finger on the button but not the one on the answer, which lies in the dialog
    // layer.
    input.cancelCovered();
    input.ended(0, {50, 50});
    input.ended(1, {250, 50});
    EXPECT_EQ(log, "button:b answer:b button:c answer:e ");
}

TEST_F(TouchInputTest, IsTakenFromWhatLiesInsideItsNewOwner) {
    hear(*button, "button:");
    hear(window, "window:");
    input.began(0, {50, 50});
    input.claim(0, window);
    // Claiming again must not cancel anything a second time. The window heard the beginning
    // already and just goes on with the move.
    input.claim(0, window);
    input.moved(0, {60, 50});
    input.ended(0, {60, 50});
    EXPECT_EQ(log, "button:b window:b button:c window:m window:e ");
}

TEST_F(TouchInputTest, PassesThroughWhatIsScaledToNothing) {
    const Owned<Image> flat = square();
    window.addChild(*flat);
    flat->setScaleX(0);
    hear(*flat, "flat:");
    hear(*button, "button:");
    // Tried at x = 0, where the flat image has shrunk to a line, and beside it; both touches go to
    // the button below.
    input.began(0, {0, 0});
    input.began(1, {50, 50});
    EXPECT_EQ(log, "button:b button:.b ");
}

TEST_F(TouchInputTest, ComesWithTheOtherFingersInTheSameObject) {
    const Owned<Image> other = square();
    other->moveTo(200, 0);
    window.addChild(*other);
    hear(*button, "button:");
    hear(window, "window:");
    input.began(7, {250, 50});
    // Touches are listed in the order they began, not by number, so finger 7 stays first: ".b"
    // here and "m." below. The button hears only of finger 3, so the move of 7 does not reach it.
    input.began(3, {50, 50});
    input.moved(7, {260, 50});
    EXPECT_EQ(log, "window:b button:b window:.b window:m. ");
}

TEST_F(TouchInputTest, EndsWithoutATapWhenItsFingerBeginsAnother) {
    hear(*button, "button:");
    input.began(0, {50, 50});
    input.began(0, {60, 50});
    EXPECT_EQ(log, "button:b button:c button:b ");
}

// The second click was meant for what the first one hit, and that may have gone.
TEST_F(TouchInputTest, ReachesNothingAsTheSecondOfTwoQuickClicksIfSomethingHasComeOrGone) {
    struct {
        const char* what;
        bool hasChanged;
        // The limit lies between 24 * 17 = 408 ms, still held back, and 40 * 17 = 680 ms, let
        // through. Yet 700 ms in a single frame are held back too, so a long frame may not count
        // in full: the player saw nothing new meanwhile.
        int frames, milliseconds;  // between the two: so many frames, each so long
        // (60, 55) is about 11 from the first click and counts as the same place; (80, 50) is 30
        // away and does not.
        Point place;
        int finger;
        bool isHeard;
    } const cases[]{
        {"nothing has come", false, 6, 17, {50, 50}, 0, true},
        {"a double click", true, 6, 17, {50, 50}, 0, false},
        {"a slow one, with the next finger, a little beside", true, 24, 17, {60, 55}, 1, false},
        {"at another place", true, 6, 17, {80, 50}, 0, true},
        {"a new click", true, 40, 17, {50, 50}, 0, true},
        {"one that a late frame holds up", true, 1, 700, {50, 50}, 0, false},
    };
    hear(*button, "");
    const auto pass = [this](int milliseconds) {
        // The clock must move before beginFrame, which takes the time of the new frame from it.
        Clock::instance().moveTo(Clock::instance().sinceStart() + milliseconds);
        input.beginFrame();
    };
    for (const auto& one : cases) {
        pass(1000);
        pass(17);
        input.began(0, {50, 50});
        input.ended(0, {50, 50});
        if (one.hasChanged) input.noteChange();
        for (int frame = 0; frame < one.frames; ++frame) pass(one.milliseconds);
        log = "";
        input.began(one.finger, one.place);
        // When the beginning is held back, the move and the end must stay silent too, or the
        // button would hear the end of a touch it never saw begin.
        input.moved(one.finger, one.place);
        input.ended(one.finger, one.place);
        EXPECT_EQ(log, one.isHeard ? "b m e " : "") << one.what;
    }
}

TEST_F(TouchInputTest, KeepsNobodyOutWhoTapsOn) {
    hear(*button, "");
    for (int tap = 0; tap < 8; ++tap) {
        input.began(0, {50, 50});
        input.ended(0, {50, 50});
        input.noteChange();
        // Taps come at 0, 200, 400 and 600 ms. Those at 200 and 400 are held back but do not start
        // the wait anew, so the one at 600 is heard.
        RunLoop::instance().advanceMilliseconds(200);
    }
    EXPECT_EQ(log, "b e b e b e ") << "the first, the fourth and the seventh";
}

TEST_F(TouchInputTest, GoesToTheNativeLayerOnlyWhereThatIsSeen) {
    Sprite native;
    const Owned<Image> cover = square();
    native.addChild(*cover);
    input.setNativeLayer(native);
    hear(*cover, "cover:");
    hear(*button, "button:");
    input.began(0, {50, 50});
    input.ended(0, {50, 50});
    EXPECT_EQ(log, "cover:b cover:e ");
    // An invisible layer lets touches through to the button, and so does one that can't be
    // touched, below.
    native.setAlpha(0);
    input.began(0, {50, 50});
    input.ended(0, {50, 50});
    native.setAlpha(1);
    native.setTouchable(false);
    input.began(0, {50, 50});
    EXPECT_EQ(log, "cover:b cover:e button:b button:e button:b ");
}

TEST_F(TouchInputTest, DragsAndPinchesWithOneGesture) {
    TransformGesture gesture(window);
    // Cuts the first seven characters off the event name, which leaves "Began", "Changed" or
    // "Ended".
    const auto report = [&](const Event& event) { log += event.type().name().substr(7) + " "; };
    for (const EventType& type : {TransformGesture::BEGAN, TransformGesture::CHANGED, TransformGesture::ENDED}) {
        gesture.addEventListener(type, *this, report);
    }
    input.began(0, {50, 50});
    input.moved(0, {70, 50});
    EXPECT_EQ(log, "") << "a finger may stray this far";
    input.moved(0, {71, 50});
    // Movement counts from (71, 50), where the gesture began, not from where the finger came down:
    // 81 - 71 = 10 and 55 - 50 = 5.
    input.moved(0, {81, 55});
    EXPECT_EQ(log, "Began Changed ");
    EXPECT_EQ(gesture.movement(), (Point{10, 5}));
    EXPECT_EQ(gesture.scale(), 1);

    input.began(1, {81, 95});
    EXPECT_EQ(gesture.touchCount(), 2);
    EXPECT_EQ(gesture.movement(), Point());
    // The second finger set a new start with the fingers 40 apart and their middle at y = 75. Now
    // they are 80 apart with the middle at 95: scale 2, movement 20.
    input.moved(1, {81, 135});
    EXPECT_EQ(gesture.movement(), (Point{0, 20}));
    EXPECT_NEAR(gesture.scale(), 2, 1e-9);

    log = "";
    // One finger remains, so the gesture changes; it ends with the last one.
    input.ended(1, {81, 135});
    input.ended(0, {81, 55});
    EXPECT_EQ(log, "Changed Ended ");
}

}  // namespace
