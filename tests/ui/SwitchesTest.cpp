/*
 * Checks the check box and the slide switch, which share one manner: a touch leads to a Confirm
 * that merely asks, and the state changes when somebody passes that event. The fixture places a
 * control under the finger and logs its four events as words. Each call of said() hands over the
 * log and empties it.
 */
#include <gtest/gtest.h>

#include <optional>

#include "media/TextureManager.h"
#include "platform/window/TouchInput.h"
#include "ui/CheckBox.h"
#include "ui/SlideSwitch.h"

namespace {

class SwitchesTest : public testing::Test {
protected:
    SwitchesTest() {
        TextureManager::instance().loadTextureAtlas("Init");
        TouchInput::instance().setRoot(root);
    }

    template <class Event, class Control>
    void place(Control& control) {
        control.moveTo(300, 300);
        control.setTouchable(true);
        root.addChild(control);
        const std::pair<EventType, const char*> events[]{{Event::TOUCH, "Touch "},
                                                         {Event::CONFIRM, "Confirm "},
                                                         {Event::CHANGE, "Change "},
                                                         {Event::CANCEL, "Cancel "}};
        for (const auto& [type, name] : events) {
            // The template parameter hides the global Event, so the listener has to name it with
            // the leading colons.
            control.addEventListener(type, root, [this, name](const ::Event&) { heard += name; });
        }
    }
    void drag(double distance) {
        TouchInput& input = TouchInput::instance();
        input.began(1, {300, 300});
        input.moved(1, {300 + distance, 300});
        input.ended(1, {300 + distance, 300});
    }
    std::string said() { return std::exchange(heard, ""); }

    Sprite root;
    std::string heard;
};

TEST_F(SwitchesTest, ABoxChangesOnlyWhenItsWishIsPassed) {
    auto box = make<CheckBox>();
    place<CheckBoxEvent>(*box);
    std::optional<CheckBoxEvent> wish;
    // Keeps a copy of the event, so that the wish can be passed after the touch is over.
    box->addEventListener(CheckBoxEvent::CONFIRM, root,
                          [&](const Event& event) { wish.emplace(dynamic_cast<const CheckBoxEvent&>(event)); });
    drag(0);
    EXPECT_EQ(said(), "Touch Confirm ");
    EXPECT_FALSE(box->isSelected());
    wish->pass();  // later
    // A wish counts once: passing it again brings no second Change.
    wish->pass();
    EXPECT_EQ(said(), "Change ");
    EXPECT_TRUE(box->isSelected());
    drag(50);
    EXPECT_EQ(said(), "Touch Cancel ");
    box.reset();
    // Makes sure that the box is really gone before its old wish is passed.
    freeReleased();
    wish->pass();  // nobody is left to hear it
}

TEST_F(SwitchesTest, ASwitchAsksForTheSideOnWhichItIsLetGo) {
    struct {
        bool isOn;
        double distance;
        const char* heard;
    } const cases[]{{false, 0, "Touch Confirm "}, {false, 34, "Touch Cancel "}, {false, 35, "Touch Confirm "},
                    {true, 0, "Touch Confirm "},  {true, -35, "Touch Cancel "}, {true, -300, "Touch Confirm "}};
    // From off, 35 to the right is enough and 34 is not. From on, 35 to the left is still too
    // little. A tap without any way asks for the other side in both states.
    for (const auto& [isOn, distance, expected] : cases) {
        SlideSwitch control(isOn);
        place<SlideSwitchEvent>(control);
        drag(distance);
        EXPECT_EQ(said(), expected) << isOn << ' ' << distance;
        // Nobody passes the wish here, so the switch falls back to its old state.
        EXPECT_EQ(control.isOn(), isOn);
    }
}

TEST_F(SwitchesTest, ASwitchThatIsPassedTellsOfItsNewState) {
    SlideSwitch control;
    place<SlideSwitchEvent>(control);
    // Passes the wish while it is being reported, so the Change follows within the same drag.
    control.addEventListener(SlideSwitchEvent::CONFIRM, root,
                             [](const Event& event) { dynamic_cast<const SlideSwitchEvent&>(event).pass(); });
    drag(50);
    EXPECT_EQ(said(), "Touch Confirm Change ");
    EXPECT_TRUE(control.isOn());
    // Changing to the present state is silent, whereas changeAtOnce tells of it even so.
    control.change(true);
    EXPECT_EQ(said(), "");
    control.changeAtOnce(true);
    EXPECT_EQ(said(), "Change ");
}

TEST_F(SwitchesTest, ALockedSwitchLetsGoOfItsFinger) {
    SlideSwitch control;
    place<SlideSwitchEvent>(control);
    TouchInput::instance().began(1, {300, 300});
    TouchInput::instance().moved(1, {350, 300});
    control.setTouchable(false);
    control.setTouchable(true);
    // At 350 a release would otherwise confirm. Locking dropped the finger, and unlocking does not
    // give it back, so neither Confirm nor Cancel follows.
    TouchInput::instance().ended(1, {350, 300});
    EXPECT_EQ(said(), "Touch ");
}

}  // namespace
