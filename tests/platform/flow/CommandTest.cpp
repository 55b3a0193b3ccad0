/*
 * Runs lists of commands and checks the order of their steps through a log to which each step adds
 * a letter. Steps may be functions, waits in seconds, commands or nested lists, whose members run
 * side by side. A list made with true starts at once, one made with false waits for execute().
 * Time passes only through frames(), at sixty frames a second, so waits can be checked to the
 * frame.
 */
#include <gtest/gtest.h>

#include "devkit/CommandUtil.h"
#include "platform/flow/RunLoop.h"

namespace {

struct CommandTest : testing::Test, Owner {
    std::string log;

    CommandItem say(std::string text) {
        return [this, text] { log += text; };
    }
    static void frames(int count) { RunLoop::instance().advanceFrames(count); }
};

// Ends only when told.
struct Pending : Command {
    int interruptions = 0;

protected:
    // Does not call executeComplete(), so the command stays running until a test ends it.
    void _implExecute() override {}
    void _implInterrupt(bool) override { ++interruptions; }
};

TEST_F(CommandTest, RunsImmediateStepsInsideExecute) {
    // The null step is passed over and the wait of 0 takes no frame, so the whole list is done
    // before execute() returns. It can then be run again.
    const auto list =
        CommandUtil::serial(false, *this, {say("a"), nullptr, 0, {say("b"), {say("c"), say("d")}}, say("e")});
    list->onComplete = [this] { log += "!"; };
    list->execute();
    EXPECT_EQ(log, "abcde!");
    list->execute();
    EXPECT_EQ(log, "abcde!abcde!");
}

TEST_F(CommandTest, InsertsBehindTheRunningStep) {
    const auto list = CommandUtil::serial(
        false, *this,
        [this](FunctionCommand& step) {
            // Each then() inserts directly behind the running step, so the later call comes first:
            // b and c before a. add() appends to the end of the list, after d.
            step.then(say("a"));
            step.then({say("b"), say("c")});
            step.parent()->add({say("z")});
        },
        say("d"));
    list->execute();
    EXPECT_EQ(log, "bcadz");
}

TEST_F(CommandTest, GoesOnNoFurtherOnceTheListHasEnded) {
    // The step uses the list through a reference that gets its value only when serial() returns.
    // The list must therefore not start by itself.
    const std::shared_ptr<SerialList> list = CommandUtil::serial(false, *this, [&](FunctionCommand& step) {
        list->interrupt();
        step.then(say("a"));
    });
    list->execute();
    EXPECT_EQ(log, "");
}

TEST_F(CommandTest, WaitsInRealTime) {
    // Half a second is 30 frames. The inner pair runs side by side and ends with the longer wait,
    // 0.2 seconds or 12 frames, not with the sum of 18.
    CommandUtil::serial(true, *this, {0.5, say("a"), {0.1, 0.2}, say("b")});
    frames(29);
    EXPECT_EQ(log, "");
    frames(1);
    EXPECT_EQ(log, "a");
    frames(11);
    EXPECT_EQ(log, "a");
    frames(1);
    EXPECT_EQ(log, "ab");
}

TEST_F(CommandTest, ReturnEndsAllListsAroundIt) {
    const auto inner = CommandUtil::serial(false, *this, {say("a"), std::make_shared<ReturnCommand>(), say("b")});
    const auto list = CommandUtil::serial(false, *this, {{inner, 1}, say("c")});
    list->onComplete = [this] { log += "!"; };
    list->execute();
    EXPECT_FALSE(list->isExecuting());
    // Seventy frames outlast the wait of one second beside the inner list, so its end would show
    // if it still moved the outer list on. No "!" appears either: returning is not completing.
    frames(70);
    EXPECT_EQ(log, "a");
}

TEST_F(CommandTest, GoesOnAfterANormalInterruption) {
    const auto first = std::make_shared<Pending>(), second = std::make_shared<Pending>();
    const auto list = CommandUtil::serial(true, *this, {first, say("a"), {second, 0.1}, say("b")});
    first->interrupt();
    EXPECT_EQ(log, "a");
    // The wait of 0.1 seconds beside it is dropped. The ten frames that follow would be enough for
    // it to end and must not run anything twice.
    second->interrupt();
    EXPECT_EQ(log, "ab") << "the parallel list completes at once";
    EXPECT_FALSE(list->isExecuting());
    frames(10);
    EXPECT_EQ(log, "ab");
}

TEST_F(CommandTest, InterruptsWhatItIsRunning) {
    const auto step = std::make_shared<Pending>();
    const auto list = CommandUtil::serial(true, *this, step, say("a"));
    // A running list refuses a second start. After the interruption, neither another interrupt()
    // nor a late completion of the step has an effect.
    EXPECT_THROW(list->execute(), std::logic_error);
    list->interrupt();
    list->interrupt();
    step->executeComplete();
    EXPECT_EQ(step->interruptions, 1);
    EXPECT_EQ(log, "");
}

TEST_F(CommandTest, PassesOverTheFunctionsOfAReleasedOwner) {
    struct Window : Owner {};
    Owned<Window> window = make<Window>();
    std::string& said = log;
    const auto list = CommandUtil::serial(
        true, *window,
        [&] {
            said += "a";
            // Releases the owner from within one of its own functions. The second function is
            // passed over, but the wait of 0.1 seconds still takes its 6 frames, so the list comes
            // to its end.
            window.reset();
        },
        [&] { said += "b"; }, 0.1);
    EXPECT_TRUE(list->isExecuting());
    frames(6);
    EXPECT_FALSE(list->isExecuting());
    EXPECT_EQ(log, "a");
}

TEST_F(CommandTest, TakesAHundredThousandSteps) {
    int count = 0;
    // If each step were started from inside the one before it, so many would exhaust the call
    // stack.
    CommandUtil::serial(true, *this, CommandItems(100'000, CommandItem([&] { ++count; })));
    EXPECT_EQ(count, 100'000);
}

}  // namespace
