/*
 * Runs commands alone and in series and reads from a text in which order their steps happened. A
 * command may end at once, wait for an event of the window or wait for a tween, and the next in a
 * series starts only when it is done. Time passes only when a test advances the run loop, so what
 * is logged before that happened immediately.
 */
#include <gtest/gtest.h>

#include "devkit/CommandUtil.h"
#include "devkit/Func.h"
#include "devkit/PlayTweenCommand.h"
#include "platform/flow/RunLoop.h"

namespace {

struct CommandsTest : testing::Test, Owner {
    EventDispatcher window;
    std::string log;

    std::function<void()> say(std::string text) {
        return [this, text] { log += text; };
    }
};

TEST_F(CommandsTest, WaitForAnEvent) {
    // The second Listen has nobody to listen to and is done at once, so a single "close" brings
    // both letters. The later "close" finds no one waiting.
    CommandUtil::serial(
        true, *this,
        {std::make_shared<Listen>(&window, "close"), say("a"), std::make_shared<Listen>(nullptr, "close"), say("b")});
    EXPECT_EQ(log, "");
    window.dispatchEventWith("open");
    window.dispatchEventWith("close");
    window.dispatchEventWith("close");
    EXPECT_EQ(log, "ab");

    const auto interrupted = std::make_shared<Listen>(&window, "close");
    interrupted->onComplete = say("c");
    interrupted->execute();
    // Interrupting ends the waiting without completing, so "c" is never logged.
    interrupted->interrupt();
    window.dispatchEventWith("close");
    EXPECT_EQ(log, "ab");
}

TEST_F(CommandsTest, HearWhatTheirOwnFunctionSends) {
    // The event is sent while the function still runs, so Func has to listen before it calls the
    // function, or the series would hang.
    const auto send = [this](Func&) { window.dispatchEventWith("close", false, 7); };
    const auto func = std::make_shared<Func>(*this, send, &window, "close");
    CommandUtil::serial(true, *this, func, say("a"));
    EXPECT_EQ(log, "a");
    EXPECT_EQ(std::any_cast<int>(func->eventObject()->data), 7);

    // A command that interrupts itself in its own function doesn't complete when the function
    // returns.
    const auto stopped = std::make_shared<Func>(*this, [](Func& self) { self.interrupt(); });
    stopped->onComplete = say("b");
    stopped->execute();
    EXPECT_EQ(log, "a");
}

TEST_F(CommandsTest, ChooseInTheirFunctionWhatToWaitFor) {
    // What is added with listen is waited for together: "open" alone does not complete the
    // command.
    const auto func = std::make_shared<Func>(*this, [this](Func& self) {
        self.listen(&window, "open");
        self.listen(&window, "close");
    });
    CommandUtil::serial(true, *this, func, say("a"));
    window.dispatchEventWith("open");
    EXPECT_EQ(log, "");
    window.dispatchEventWith("close");
    EXPECT_EQ(log, "a");

    Func::setVar("window", 3);
    EXPECT_EQ(std::any_cast<int>(Func::getVar("window")), 3);
    EXPECT_FALSE(Func::getVar("other").has_value());
}

TEST_F(CommandsTest, HaveClonesThatRunOnTheirOwn) {
    const auto func = std::make_shared<Func>(*this, [this](Func&) { log += "f"; }, &window, "close");
    const auto flow = tween::call(*this, say("t"));
    // The list and its clones are gone after the loop, yet three of them complete on "close", so a
    // waiting command must stay alive without its maker.
    for (const CommandPtr& clone :
         {func->clone(), Listen(&window, "close").clone(), ListenForDisplayEvent(&window, "close").clone(),
          PlayTweenCommand(flow, false).clone()}) {
        clone->onComplete = say("!");
        clone->execute();
        log += ".";
    }
    // The first three only wait, one dot each, with the "f" of the function before the first. The
    // tween runs through at once and completes before its dot.
    EXPECT_EQ(log, "f...t!.");
    window.dispatchEventWith("close");
    EXPECT_EQ(log, "f...t!.!!!");
    // The clone heard the event, the original did not: they don't share what they heard.
    EXPECT_FALSE(func->eventObject().has_value());
}

TEST_F(CommandsTest, MakeOneCommandOfAnyNumberOfItems) {
    CommandUtil::fromArray(*this, {say("a"), say("b")})->execute();
    CommandUtil::fromArray(*this, {say("c")})->execute();
    // A null item and an empty list both give a command that can be executed and does nothing.
    // Only with the last argument set does an empty list give null.
    CommandUtil::fromArray(*this, {nullptr})->execute();
    CommandUtil::fromArray(*this, {})->execute();
    EXPECT_EQ(log, "abc");
    EXPECT_EQ(CommandUtil::fromArray(*this, {}, true), nullptr);
}

TEST_F(CommandsTest, PlayTweens) {
    const auto tween = [this](std::string text) {
        return tween::serial({tween::wait(1), tween::call(*this, say(text))});
    };
    // With false the tween is brought to its end at once, its wait included, so "a" is there
    // before any frame. The other one holds up "d" until its second has passed.
    CommandUtil::serial(true, *this,
                        {std::make_shared<PlayTweenCommand>(tween("a"), false), say("b"),
                         std::make_shared<PlayTweenCommand>(tween("c")), say("d")});
    EXPECT_EQ(log, "ab");
    RunLoop::instance().advanceFrames(60);
    EXPECT_EQ(log, "abcd");

    const auto interrupted = std::make_shared<PlayTweenCommand>(tween("e"));
    interrupted->execute();
    interrupted->interrupt();
    RunLoop::instance().advanceFrames(60);
    EXPECT_EQ(log, "abcd");
}

}  // namespace
