/*
 * Turns small pages into lines and compares them in a compact written form, then checks how links
 * are resolved against the page they stand on. Broken markup is part of the cases: it must still
 * give the text that can be read.
 */
#include "platform/data/Html.h"

#include <gtest/gtest.h>

#include "platform/network/Address.h"

namespace {

std::string read(std::string_view page) {
    std::string all;
    for (const HtmlLine& line : readHtml(page)) {
        // The letter is picked by the number of the kind, so the text must follow the order of the
        // enumeration: a new kind in its middle shifts all letters after it.
        all += "thil@rpHf"[static_cast<int>(line.kind)];
        for (const HtmlLine::Cell& cell : line.cells) all += ":" + cell.picture.address + cell.text;
        // A line without cells gives picture, text and address with nothing between them, which is
        // why a link reads "@:thisdata:browser:...".
        if (line.cells.empty()) all += ":" + line.picture.address + line.text + line.address;
        all += " ";
    }
    return all;
}

TEST(HtmlTest, ReadsTextsLinksAndTables) {
    // A picture without a size is dropped, as d.png is. One in a heading or a cell belongs to that
    // line if text comes with it; alone in a heading it becomes a line of its own.
    const std::pair<const char*, const char*> cases[]{
        {"<!DOCTYPE html><title>x</title><h1>A &amp; B</h1>\n<h2>C</h2><p>one\n two<br>three</p>",
         "t:A & B h:C i:one two i:three "},
        {"<p>see <a class=b href='data:browser:http://x/?a=1&amp;b'>this</a> page",
         "i:see @:thisdata:browser:http://x/?a=1&b i:page "},
        {"<table><tr><th>a</th><th>b</th></tr> <tr><td>1<td>2</td></tr></table>", "H:a:b r::2 "},
        {"<script>if (a < b) x('<p>')</script><style>p{}</style><li>&#x3042;&#128512;&bad;&", "l:あ😀&bad;& "},
        {"a<img width=20 height='10' src=\"b.png\">c<img src=d.png>", "i:a p:b.png i:c "},
        {"<h2><img width=9 height=9 src=a.png>b</h2><h2><img width=9 height=9 src=c.png></h2><p>d",
         "h:a.pngb p:c.png i:d "},
        {"<table><tr><td><img width=9 height=9 src=a.png> b</td><td>c</td></tr></table>", "r:a.pngb:c "},
        {"a<footer><img width=9 height=9 src=b.png></footer>", "i:a f:b.png "},
        {"<!-- <p>no</p> --><P>yes<", "i:yes "},
        {"<", ""},
    };
    for (const auto& [page, expected] : cases) EXPECT_EQ(read(page), expected);
}

TEST(AddressTest, FollowsLinksFromTheirPage) {
    const std::string page = "https://host/a/b.html?x=1#m";
    const std::pair<const char*, const char*> cases[]{
        {"c.html", "https://host/a/c.html"},
        {"/d", "https://host/d"},
        {"#n", "https://host/a/b.html?x=1#n"},
        {"http://e/f", "http://e/f"},
        {"//g/h", "https://g/h"},
        {"data:browser:http://i", "data:browser:http://i"},
        {"?y=2", "https://host/a/b.html?y=2"},
        {"../../../j k", "https://host/j%20k"},
    };
    // A link that starts with ? replaces the old query and drops the mark, and one that climbs too
    // high stops at the root.
    for (const auto& [link, expected] : cases) EXPECT_EQ(resolveAddress(page, link), expected);
    EXPECT_TRUE(isPrivateAddress("https://host/"));
    EXPECT_TRUE(isPrivateAddress("http://127.0.0.1:80/"));
    EXPECT_FALSE(isPrivateAddress("http://127.0.0.1.host/"));
    EXPECT_FALSE(isPrivateAddress("http://localhost@host/"));
}

}  // namespace
