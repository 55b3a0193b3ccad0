/*
 * Compares the two ways to escape text: by UTF-16 units, with %u from 256 on, and by UTF-8 bytes.
 * They differ only beyond ASCII.
 */
#include "platform/data/Escape.h"

#include <gtest/gtest.h>

namespace {

TEST(Escape, HasTwoFormsThatAgreeOnAscii) {
    EXPECT_EQ(escapeText("ns:12 @*_+-./"), "ns%3A12%20@*_+-./");
    EXPECT_EQ(escapeKey("ns:12 @*_+-./"), "ns%3A12%20@*_+-./");
    EXPECT_EQ(escapeText("é円😀"), "%E9%u5186%uD83D%uDE00");
    EXPECT_EQ(escapeKey("é円"), "%C3%A9%E5%86%86");
}

TEST(Escape, IsUndone) {
    for (const std::string text : {"ns:12", "é円😀", "100%", "%u12", "%"}) {
        EXPECT_EQ(unescapeText(escapeText(text)), text);
    }
    // Broken escapes stay as they are.
    EXPECT_EQ(unescapeText("100% %zz %u51"), "100% %zz %u51");
    EXPECT_EQ(unescapeText("円%u5186"), "円円");
}

}  // namespace
