/*
 * Writes a settings file with comments, stray spaces, both kinds of line ends and mistakes, and
 * checks that good lines count and bad ones don't spoil the rest.
 */
#include "platform/data/Settings.h"

#include <gtest/gtest.h>

#include "platform/data/Files.h"

namespace {

TEST(Settings, OfThePlayerOverrideTheBuiltInOnes) {
    ASSERT_TRUE(Files::player().write("settings.txt",
                                      "# mine\r\n test.host =  http://localhost/?a=b \r\ntest.on=yes\n"
                                      "http.idleTimeout = 30 s\nno sign\ntest.last = 3"));
    const Settings& settings = Settings::instance();
    EXPECT_EQ(settings.text("test.host"), "http://localhost/?a=b");
    EXPECT_TRUE(settings.flag("test.on"));
    EXPECT_EQ(settings.number("test.last"), 3);
    EXPECT_EQ(settings.text("test.missing"), "");
    // "30 s" is refused, so the built-in value stays. Only the first = divides a line.
    EXPECT_EQ(settings.number("http.idleTimeout"), 30000);
    EXPECT_EQ(settings.errors(),
              std::vector<std::string>{"settings.txt:4: http.idleTimeout needs a number, not \"30 s\""});
}

}  // namespace
