#include "platform/window/TextInput.h"

#include <gtest/gtest.h>

#include "platform/flow/RunLoop.h"
#include "platform/window/KeyEvent.h"

namespace {

TEST(TextInput, TakesWhatIsTypedUpToItsLength) {
    Owned<TextInput> input = make<TextInput>(Rectangle{0, 0, 330, 30}, TextInput::Look{}, "ロメ", 5);
    std::string heard;
    for (const EventType type : {TextInput::CHANGE, TextInput::DONE}) {
        input->addEventListener(type, *input, [&](const Event& event) { heard += event.type().name() + " "; });
    }
    input->compose("かね");
    EXPECT_EQ(input->text(), "ロメ") << "not yet chosen";
    input->type("金\nもち王");
    EXPECT_EQ(input->text(), "ロメ金もち") << "characters count, not bytes";
    input->type("x");
    EXPECT_EQ(heard, "change ");

    for (const int key :
         {TextInput::LEFT, TextInput::LEFT, TextInput::BACKSPACE, TextInput::DELETE, TextInput::RETURN}) {
        RunLoop::instance().pressKey(key);
    }
    EXPECT_EQ(input->text(), "ロメち");
    EXPECT_EQ(heard, "change change change done ");

    bool hasGameHeard = false;
    RunLoop::instance().addEventListener(KeyEvent::KEY_DOWN, *input, [&](const Event&) { hasGameHeard = true; });
    RunLoop::instance().pressKey('a');
    EXPECT_FALSE(hasGameHeard);
    RunLoop::instance().pressKey(KeyEvent::BACK);
    EXPECT_TRUE(hasGameHeard);
    input.reset();
    EXPECT_FALSE(TextInput::focused());
}

}  // namespace
