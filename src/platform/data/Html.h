#pragma once

#include <string>
#include <string_view>
#include <vector>

struct HtmlPicture {
    std::string address;  // as it stands in the page
    int width = 0, height = 0;

    bool operator==(const HtmlPicture&) const = default;
};

// One line of a page that is read without its looks.
struct HtmlLine {
    enum class Kind { TITLE, HEADING, TEXT, ITEM, LINK, ROW, PICTURE, ROW_OF_HEADINGS, FOOT };

    struct Cell {
        std::string text;
        HtmlPicture picture = {};  // in front of the text

        bool operator==(const Cell&) const = default;
    };

    Kind kind = Kind::TEXT;
    std::string text = {};
    std::vector<Cell> cells = {};  // of a row
    std::string address = {};      // of a link, as it stands in the page
    HtmlPicture picture = {};      // alone, at the page's foot, or in front of a heading

    bool operator==(const HtmlLine&) const = default;
};

// The texts, links and pictures of a page, in their order; a picture counts only when the page tells its size. Damaged
// pages give what can be read of them.
std::vector<HtmlLine> readHtml(std::string_view page);
