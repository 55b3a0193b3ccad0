/*
 * Checks how a second start of the game finds the one that runs and hands it an address. A
 * SecondStart makes its process reachable while it lives, and passOn and isOne try to reach it.
 * What they bring waits until the run loop advances; then the callback runs, and an address of the
 * scheme "game" also goes out as INVOKE.
 */
#include "platform/services/SecondStart.h"

#include <gtest/gtest.h>

#include "platform/data/Files.h"
#include "platform/data/Settings.h"
#include "platform/flow/RunLoop.h"

namespace {

struct SecondStartTest : testing::Test, Owner {
    SecondStartTest() {
        Settings::instance().set("app.scheme", "game");
        RunLoop::instance().addEventListener(RunLoop::INVOKE, *this, [this](const Event& event) {
            heard += std::any_cast<const std::vector<std::string>&>(event.data).front() + " ";
        });
    }
    std::string heard;
    std::function<void()> called = [this] { heard += "called "; };
};

TEST_F(SecondStartTest, HandsItsAddressToTheGameThatRuns) {
    EXPECT_FALSE(SecondStart::passOn("game://auth")) << "no game runs";
    {
        const SecondStart running(called);
        EXPECT_TRUE(SecondStart::passOn("game://auth?a=1"));
        // The game is called for this address too, but it has another scheme, so no INVOKE
        // follows.
        EXPECT_TRUE(SecondStart::passOn("https://elsewhere"));
        RunLoop::instance().advanceMilliseconds(500);
        EXPECT_EQ(heard, "called game://auth?a=1 called ");
    }
    EXPECT_FALSE(SecondStart::passOn("game://auth"));
    const SecondStart next(called);
    EXPECT_TRUE(SecondStart::passOn("game://auth"));
}

TEST_F(SecondStartTest, CallsTheGameThatRunsAndTakesThePlaceOfOneThatEnds) {
    auto first = std::make_unique<FolderClaim>(Files::player().folder());
    EXPECT_FALSE(SecondStart::isOne(*first));
    const FolderClaim second(Files::player().folder());
    {
        const SecondStart running(called);
        EXPECT_TRUE(SecondStart::isOne(second));
        RunLoop::instance().advanceMilliseconds(500);
        EXPECT_EQ(heard, "called ");
    }
    // The claim is still held when isOne is asked and goes about 100 ms later.
    std::thread end([&first] {
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
        first.reset();
    });
    EXPECT_FALSE(SecondStart::isOne(second));
    end.join();
}

}  // namespace
