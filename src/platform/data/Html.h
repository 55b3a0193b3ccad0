#pragma once

#include <string>
#include <string_view>
#include <vector>

// One line of a page that is read without its looks.
struct HtmlLine {
    enum class Kind { TITLE, HEADING, TEXT, ITEM, LINK, ROW };

    Kind kind = Kind::TEXT;
    std::string text;                     // of a row: its first cell
    std::vector<std::string> cells = {};  // of a row
    std::string address = {};             // of a link, as it stands in the page

    bool operator==(const HtmlLine&) const = default;
};

// The texts and links of a page, in their order. Damaged pages give what can be read of them.
std::vector<HtmlLine> readHtml(std::string_view page);
