#pragma once

#include <string>
#include <string_view>
#include <vector>

// One line of a page that is read without its looks.
struct HtmlLine {
    enum class Kind { TITLE, HEADING, TEXT, ITEM, LINK, ROW, PICTURE, ROW_OF_HEADINGS };

    Kind kind = Kind::TEXT;
    std::string text;                     // of a row: its first cell
    std::vector<std::string> cells = {};  // of a row
    std::string address = {};             // of a link or a picture, as it stands in the page
    int width = 0, height = 0;            // of a picture

    bool operator==(const HtmlLine&) const = default;
};

// The texts, links and pictures of a page, in their order; a picture counts only when the page tells its size. Damaged
// pages give what can be read of them.
std::vector<HtmlLine> readHtml(std::string_view page);
