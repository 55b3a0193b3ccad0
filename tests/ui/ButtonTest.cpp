/*
 * Plays simulated fingers on an image button and on a sprite button, then checks what they report
 * and how they look. The fixture makes a root sprite the target of the touch input and puts one
 * button into it. Its listeners append short event names to a single string, so a test compares a
 * whole sequence at once. Animations go on when a test advances the run loop by frames.
 */
#include <gtest/gtest.h>

#include "platform/flow/RunLoop.h"
#include "platform/window/TouchInput.h"
#include "ui/ImageBalloonButton.h"
#include "ui/LightSpriteBalloonButton.h"

namespace {

class ButtonTest : public testing::Test {
protected:
    ButtonTest() {
        TouchInput::instance().setRoot(root);
        image.initialize();
        image.moveTo(100, 100);
        image.setTouchable(true);
        listen(image);
        root.addChild(image);
    }

    template <class Base>
    void listen(Button<Base>& button) {
        for (const EventType type : {ButtonEvent::TOUCH, ButtonEvent::TAP, ButtonEvent::CANCEL, ButtonEvent::CHANGE}) {
            button.addEventListener(type, root, [this](const Event& event) {
                // The names share a prefix; cutting off its length leaves words such as Touch, and
                // the blank keeps neighbours apart.
                heard += event.type().name().substr(std::string("net.tesslowe.").size()) + " ";
            });
        }
    }

    // Declared before the button, so it is destroyed after it: the button is its child.
    Sprite root;
    ImageBalloonButton image{Texture::empty(100, 100)};
    std::string heard;
    TouchInput& input = TouchInput::instance();
};

TEST_F(ButtonTest, TellsTapsFromDrags) {
    struct {
        double distance;
        const char* heard;
    } const cases[]{{0, "Touch Tap "}, {20, "Touch Tap "}, {21, "Touch Cancel "}};
    // With 20 the finger gets to x = 160 and it is still a tap; with 21 it gets to 161 and the
    // touch is cancelled.
    for (const auto& [distance, expected] : cases) {
        heard.clear();
        input.began(1, {140, 100});
        input.moved(1, {140 + distance, 100});
        input.moved(1, {140, 100});  // coming back does not help
        input.ended(1, {140, 100});
        EXPECT_EQ(heard, expected) << distance;
    }
}

TEST_F(ButtonTest, LetsGoOfItsFingerWhenItIsLocked) {
    // Locking the parent must work like locking the button itself.
    for (DisplayObject* locked : {static_cast<DisplayObject*>(&image), static_cast<DisplayObject*>(&root)}) {
        heard.clear();
        input.began(1, {100, 100});
        locked->setTouchable(false);
        RunLoop::instance().advanceFrames(31);
        locked->setTouchable(true);
        EXPECT_FALSE(image.isTouched());
        EXPECT_NEAR(image.scaleX(), 1, 1e-9);
        input.ended(1, {100, 100});
        // The finger was dropped without a Cancel, and its end after the unlocking means nothing.
        EXPECT_EQ(heard, "Touch ");
        input.began(2, {100, 100});
        input.ended(2, {100, 100});
        EXPECT_EQ(heard, "Touch Touch Tap ");
    }
}

TEST_F(ButtonTest, SwellsAndFades) {
    input.began(1, {100, 100});
    RunLoop::instance().advanceFrames(31);
    EXPECT_NEAR(image.scaleX(), 1.25, 1e-9);
    input.ended(1, {100, 100});
    RunLoop::instance().advanceFrames(31);
    EXPECT_NEAR(image.scaleY(), 1, 1e-9);
    image.setTouchable(false);
    // The paleness is there at once, with no frame advanced.
    EXPECT_EQ(image.alpha(), 0.3);
}

TEST_F(ButtonTest, MayEndInItsOwnTap) {
    auto button = make<ImageBalloonButton>(Texture::empty(100, 100));
    button->initialize();
    button->setTouchable(true);
    button->moveTo(300, 300);
    root.addChild(*button);
    // The listener destroys the button while it is still reporting the tap, so nothing may touch
    // it afterwards, nor in the 60 frames that follow.
    button->addEventListener(ButtonEvent::TAP, root, [&](const Event&) { button.reset(); });
    input.began(1, {300, 300});
    input.ended(1, {300, 300});
    RunLoop::instance().advanceFrames(60);
    EXPECT_EQ(root.childCount(), 1);
}

TEST_F(ButtonTest, TakesItsHitAreaForItsContentOnlyWhenItIsASprite) {
    LightSpriteBalloonButton sprite;
    sprite.create<Image>(Texture::empty(100, 100));
    sprite.simpleSetup(300, 100, &root);
    listen(sprite);
    // Replaces the content: the area covers x from 500 to 550 on the stage, so a finger at 310
    // hits nothing.
    sprite.setHitArea(Rectangle{200, 0, 50, 50});
    // Adds to the picture, which still answers at (100, 100). Counted from the picture's corner at
    // (50, 50), the area covers x from -30 to 20 and holds (-20, 60).
    image.setHitArea(Rectangle{-80, 0, 50, 50});
    const std::pair<Point, const char*> cases[]{
        {{310, 110}, ""}, {{510, 110}, "Touch Tap "}, {{100, 100}, "Touch Tap "}, {{-20, 60}, "Touch Tap "}};
    for (const auto& [place, expected] : cases) {
        heard.clear();
        input.began(1, place);
        input.ended(1, place);
        EXPECT_EQ(heard, expected) << place.x;
    }
}

TEST_F(ButtonTest, ReportsEachChangeOfItsSelectionOnce) {
    image.select();
    // Selecting what is selected is silent, so two changes are heard for three calls.
    image.select();
    image.toggleSelected();
    EXPECT_EQ(heard, "Change Change ");
    EXPECT_FALSE(image.isSelected());
}

}  // namespace
