/*
 * Checks the text field by sending it what a keyboard, an input method and a finger would. Keys go
 * through the RunLoop to the focused field, typed and composed text goes to it directly, and
 * touches go through TouchInput. Each test begins with two characters, the caret behind them and
 * room for three more, and gathers the events in `heard`.
 */
#include "platform/window/TextInput.h"

#include <gtest/gtest.h>

#include "platform/flow/RunLoop.h"
#include "platform/window/KeyEvent.h"
#include "platform/window/TouchInput.h"
#include "platform/window/Window.h"

namespace {

struct TextInputTest : testing::Test {
    Owned<TextInput> input = make<TextInput>(Rectangle{0, 0, 330, 30}, TextInput::Look{}, "ロメ", 5);
    std::string heard;

    TextInputTest() {
        for (const EventType type : {TextInput::CHANGE, TextInput::DONE}) {
            input->addEventListener(type, *input, [&](const Event& event) { heard += event.type().name() + " "; });
        }
    }
    static void press(std::initializer_list<int> keys) {
        for (const int key : keys) RunLoop::instance().pressKey(key);
    }
};

TEST_F(TextInputTest, TakesWhatIsTypedUpToItsLength) {
    // The line break is dropped and the last character finds no room.
    input->type("金\nもち王");
    EXPECT_EQ(input->text(), "ロメ金もち") << "characters count, not bytes";
    input->type("x");
    EXPECT_EQ(heard, "change ");
    // Two steps left put the caret behind 金. Backspace takes 金, delete takes も, and each is one
    // change; return only reports that the user is done.
    press({TextInput::LEFT, TextInput::LEFT, TextInput::BACKSPACE, TextInput::DELETE, TextInput::RETURN});
    EXPECT_EQ(input->text(), "ロメち");
    EXPECT_EQ(heard, "change change change done ");

    bool hasGameHeard = false;
    RunLoop::instance().addEventListener(KeyEvent::KEY_DOWN, *input, [&](const Event&) { hasGameHeard = true; });
    // The focused field keeps typed keys from the game but lets BACK through.
    press({'a'});
    EXPECT_FALSE(hasGameHeard);
    press({KeyEvent::BACK});
    EXPECT_TRUE(hasGameHeard);
    input.reset();
    EXPECT_FALSE(TextInput::focused());
}

TEST_F(TextInputTest, CountsWhatIsSeenAlsoWhileItIsUnfinished) {
    press({TextInput::HOME});
    input->compose("やまだた", 2);
    EXPECT_EQ(input->text(), "やまだロメ") << "no more than there is room for";
    EXPECT_EQ(heard, "change ");
    press({TextInput::BACKSPACE});
    input->compose("山田");
    // Typed text takes the place of the unfinished text, so 山田 appears once, and the empty compose
    // after it finds nothing to remove.
    input->type("山田");
    input->compose("");
    EXPECT_EQ(input->text(), "山田ロメ");
    input->compose("a");
    // Makes the "a" ordinary text with the caret behind it, so the two backspaces take "a" and
    // then 田.
    input->finish();
    press({TextInput::BACKSPACE, TextInput::BACKSPACE});
    EXPECT_EQ(input->text(), "山ロメ");
}

TEST_F(TextInputTest, KnowsTheKeysOfEveryTextField) {
    const Window window({.isHidden = true});  // has a clipboard
    press({TextInput::HOME, TextInput::RIGHT | TextInput::SHIFT, TextInput::COPY, TextInput::END, TextInput::PASTE});
    EXPECT_EQ(input->text(), "ロメロ");
    // Selects メロ backwards from the end. Cutting it leaves the first ロ, and pasting at the start
    // gives メロロ.
    press({TextInput::LEFT | TextInput::SHIFT, TextInput::LEFT | TextInput::SHIFT, TextInput::CUT});
    EXPECT_EQ(input->text(), "ロ");
    press({TextInput::HOME, TextInput::PASTE});
    EXPECT_EQ(input->text(), "メロロ");
    press({TextInput::SELECT_ALL, TextInput::LEFT, TextInput::DELETE});
    EXPECT_EQ(input->text(), "ロロ") << "the caret goes to the start of what was selected";
    press({TextInput::SELECT_ALL});
    input->compose("か");
    EXPECT_EQ(input->text(), "か");
}

TEST_F(TextInputTest, PutsItsCaretWhereItIsClickedAndSelectsWhereItIsDragged) {
    input->setText("ロメ金");
    TouchInput& touches = TouchInput::instance();
    const auto drag = [&](double from, double to) {
        touches.began(0, {from, 15});
        touches.moved(0, {to, 15});
        touches.ended(0, {to, 15});
        // Lets a second pass, so that the next press is not taken for the second half of a double
        // click.
        RunLoop::instance().advanceFrames(60);
    };
    drag(25, 25);
    input->type("x");
    EXPECT_EQ(input->text(), "ロxメ金");
    // Begins right of the text, at its end, and goes back to before 金, which the y then replaces.
    drag(300, 50);
    input->type("y");
    EXPECT_EQ(input->text(), "ロxメy");
    // No frame passes between the two clicks, so they are a double click, which selects
    // everything.
    for (int click = 0; click < 2; ++click) {
        touches.began(0, {300, 15});
        touches.ended(0, {300, 15});
    }
    input->type("z");
    EXPECT_EQ(input->text(), "z");
}

}  // namespace
