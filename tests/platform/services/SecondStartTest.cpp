#include "platform/services/SecondStart.h"

#include <gtest/gtest.h>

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
};

TEST_F(SecondStartTest, HandsItsAddressToTheGameThatRuns) {
    EXPECT_FALSE(SecondStart::passOn("game://auth")) << "no game runs";
    {
        const SecondStart running;
        const SecondStart another;  // leaves the first one alone
        EXPECT_TRUE(SecondStart::passOn("game://auth?a=1"));
        EXPECT_TRUE(SecondStart::passOn("https://elsewhere"));
        RunLoop::instance().advanceMilliseconds(500);
        EXPECT_EQ(heard, "game://auth?a=1 ");
    }
    EXPECT_FALSE(SecondStart::passOn("game://auth"));
    const SecondStart next;
    EXPECT_TRUE(SecondStart::passOn("game://auth"));
}

}  // namespace
