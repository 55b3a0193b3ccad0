/*
 * Reads a small document, looks into it and writes it again; anything malformed gives no document
 * at all.
 */
#include "platform/data/Xml.h"

#include <gtest/gtest.h>

namespace {

TEST(Xml, WritesBackWhatItRead) {
    const std::string text =
        R"(<manifest xmlns="http://a/b" version="2"><item src="a&amp;b.png"/><note>円 &lt; 1</note></manifest>)";
    const auto manifest = Xml::parse("<?xml version=\"1.0\"?>\n<!-- ours -->" + text);
    ASSERT_TRUE(manifest);
    EXPECT_EQ(manifest->number("version"), 2);
    EXPECT_EQ(manifest->number("missing", 7), 7);
    EXPECT_EQ(manifest->child("item")->attribute("src"), "a&b.png");
    EXPECT_EQ(manifest->child("note")->text, "円 < 1");
    // Searched for, not compared, as more may be written around the root.
    EXPECT_NE(manifest->write().find(text), std::string::npos) << manifest->write();
}

TEST(Xml, RefusesDamageAndDocumentTypes) {
    for (const char* text :
         {"", "text", "<a><b></a>", "<a x=1/>", "<!DOCTYPE a [<!ENTITY b SYSTEM \"file:///etc/passwd\">]><a>&b;</a>"}) {
        EXPECT_FALSE(Xml::parse(text)) << text;
    }
}

}  // namespace
