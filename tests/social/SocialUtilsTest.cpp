/*
 * Checks which address SocialUtils hands to the browser for tweets, Line messages and the chat,
 * and when it hands over none. Time is moved by hand through the run loop, because a tweet without
 * a sheet opens its web page only if no other program takes over in the meantime.
 */
#include "social/SocialUtils.h"

#include <gtest/gtest.h>

#include "data/DeviceInfo.h"
#include "platform/data/Settings.h"
#include "platform/flow/RunLoop.h"
#include "platform/services/Browser.h"
#include "platform/services/Sharing.h"
#include "platform/window/Device.h"

namespace {

using Addresses = std::vector<std::string>;

struct SocialUtilsTest : testing::Test {
    SocialUtilsTest() {
        Browser::instance().isSilent = true;
        Settings::instance().set("line.host", "https://line.test");
        Settings::instance().set("twitter.webHost", "https://twitter.test");
    }
    // A reference to the browser's own list, so each check sees the addresses opened up to then.
    const Addresses& opened = Browser::instance().opened;
};

TEST_F(SocialUtilsTest, TwitterPageOpensWhenNoProgramTakesOver) {
    // The text is encoded byte by byte in UTF-8: the first character becomes %E7%A8%BC, and "#1"
    // becomes %231, since a bare # would begin the fragment and cut the text off.
    EXPECT_EQ(SocialUtils::tweet("稼いだよ! #1"), nullptr);
    RunLoop::instance().advanceMilliseconds(300);
    // This comes 300 ms after the first tap, while that attempt is still pending, and adds no
    // page.
    SocialUtils::tweet("a second tap");
    RunLoop::instance().advanceMilliseconds(2000);
    EXPECT_EQ(opened,
              (Addresses{"https://twitter.test/intent/tweet?text=%E7%A8%BC%E3%81%84%E3%81%A0%E3%82%88%21%20%231"}));

    SocialUtils::tweet("b");
    RunLoop::instance().dispatchEventWith(RunLoop::DEACTIVATE);
    RunLoop::instance().advanceMilliseconds(2000);
    EXPECT_EQ(opened.size(), 1u) << "Twitter's program took over";

    SocialUtils::tweet("c");
    RunLoop::instance().advanceMilliseconds(2000);
    EXPECT_EQ(opened.size(), 2u) << "each attempt has a page of its own";
}

TEST_F(SocialUtilsTest, TweetSheetAndLine) {
    Sharing::instance().tweetSheetAvailable = true;
    EXPECT_EQ(SocialUtils::tweet("hello"), &Sharing::instance());
    EXPECT_EQ(Sharing::instance().tweets, Addresses{"hello"});

    // The ampersand turns into %26, so "1&2" arrives as the one text 1%262.
    SocialUtils::sendLine("1&2");
    EXPECT_EQ(opened, Addresses{"https://line.test/R/msg/text/?1%262"});
}

TEST_F(SocialUtilsTest, OnlyAndroidPhonesHaveTheChat) {
    Settings::instance().set("chat.scheme", "chat");
    Settings::instance().set("chat.package", "test.chat");
    // Asked before the maker is set, this call leaves no address; the list at the end holds just
    // the one from the second call.
    SocialUtils::chatQarvel("a&b;");
    Device::manufacturer = "Android Linux";
    DeviceInfo::initialize();
    SocialUtils::chatQarvel("a&b;");
    // A bare semicolon would end a field of the intent address, so "a&b;" is written as a%26b%3B.
    EXPECT_EQ(Browser::instance().refused,
              Addresses{"intent://send_message?message=a%26b%3B#Intent;scheme=chat;package=test.chat;end"});
}

}  // namespace
