/*
 * Reads a page into plain lines without building a tree. readHtml walks once from front to back
 * and hands the text and the tags to a Reader in the order of the page, so that this order decides
 * what belongs together. The Reader gathers text until a tag ends the line, then stores it with
 * the kind that earlier tags have set. The cells of a row are gathered apart, and while there are
 * any, no other line can be finished. What remains at the end is flushed by lines().
 */
#include "platform/data/Html.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <charconv>
#include <cstdlib>
#include <map>
#include <utility>

#include "platform/data/Unicode.h"

namespace {

using Kind = HtmlLine::Kind;

constexpr std::string_view BLANKS = " \t\r\n";

struct Tag {
    std::string name;  // in small letters, with a slash in front when it closes
    std::string_view attributes;
};

// Works byte for byte, so the result is as long as the text and a place found in it also fits the
// original. attribute() relies on that.
std::string lower(std::string_view text) {
    std::string small(text);
    std::ranges::transform(small, small.begin(),
                           [](unsigned char letter) { return static_cast<char>(std::tolower(letter)); });
    return small;
}

// Takes what stands between "&" and ";" and gives its letter as UTF-8, or an empty text when it
// can't tell. Both "#169" and "#xA9" give "©". Names count only in small letters, as the map has
// them.
std::string decodeEntity(std::string_view name) {
    static const std::map<std::string_view, std::string_view> NAMES{{"amp", "&"},   {"lt", "<"},   {"gt", ">"},
                                                                    {"quot", "\""}, {"apos", "'"}, {"nbsp", " "},
                                                                    {"copy", "©"},  {"yen", "¥"}};
    if (const auto found = NAMES.find(name); found != NAMES.end()) return std::string(found->second);
    if (!name.starts_with('#')) return "";
    const bool isHex = name.size() > 1 && (name[1] == 'x' || name[1] == 'X');
    const std::string_view digits = name.substr(isHex ? 2 : 1);
    unsigned code = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), code, isHex ? 16 : 10);
    // The digits must reach to the end of the name, so "#12a" is refused, as are control
    // characters and codes beyond the range of Unicode.
    if (error != std::errc() || end != digits.data() + digits.size() || code < ' ' || code > 0x10FFFF) return "";
    if (code < 0x10000) return toUtf8(std::u16string(1, static_cast<char16_t>(code)));
    // From here on UTF-16 needs two units, ten bits in each: 0x1F600 leaves 0xF600, which gives
    // 0xD83D and 0xDE00.
    code -= 0x10000;
    return toUtf8(
        std::u16string{static_cast<char16_t>(0xD800 + (code >> 10)), static_cast<char16_t>(0xDC00 + (code & 0x3FF))});
}

std::string decode(std::string_view text) {
    constexpr std::size_t LONGEST_NAME = 10;
    std::string out;
    for (std::size_t i = 0; i < text.size(); ++i) {
        // The window includes the semicolon, so a name has at most nine letters. A lone "&" thus
        // never makes the search run through the rest of the page.
        const std::string_view name = text[i] == '&' ? text.substr(i + 1, LONGEST_NAME) : "";
        const std::size_t length = name.find(';');
        const std::string letter = length == std::string_view::npos ? "" : decodeEntity(name.substr(0, length));
        if (letter.empty()) {
            out += text[i];
        } else {
            out += letter;
            // Moves on to the semicolon, and the loop steps past it. Decoded text isn't looked at
            // again: "&amp;lt;" gives "&lt;" and not "<".
            i += length + 1;
        }
    }
    return out;
}

// Searches in small letters but cuts the value from the original, since addresses may depend on
// capitals. A missing attribute and an empty one both give an empty text.
std::string attribute(std::string_view attributes, std::string_view name) {
    const std::string small = lower(attributes);
    for (std::size_t place = small.find(name); place != std::string::npos; place = small.find(name, place + 1)) {
        std::size_t start = place + name.size();
        // The name must begin a word, or "data-src" would be taken for "src". The check for "="
        // below does the same for its end.
        if (place > 0 && BLANKS.find(small[place - 1]) == std::string_view::npos) continue;
        start = std::min(small.find_first_not_of(BLANKS, start), small.size());
        if (start == small.size() || small[start] != '=') continue;
        start = std::min(small.find_first_not_of(BLANKS, start + 1), small.size());
        const bool isQuoted = start < small.size() && (small[start] == '"' || small[start] == '\'');
        const std::size_t end = isQuoted ? small.find(small[start], start + 1) : small.find_first_of(BLANKS, start);
        // Without a closing quote or a blank the value reaches to the end. isQuoted counts as 1
        // here and leaves out the opening quote.
        return decode(attributes.substr(start + isQuoted, end == std::string::npos ? end : end - start - isQuoted));
    }
    return "";
}

// What a style or a script holds is no text.
std::string_view behind(std::string_view page, const std::string& tagName) {
    // Gives the page from the closing tag on, not from behind it, so that readHtml reads that tag
    // next. If there is none, nothing is left.
    std::size_t place = page.find("</");
    while (place != std::string_view::npos && lower(page.substr(place + 2, tagName.size())) != tagName) {
        place = page.find("</", place + 2);
    }
    return page.substr(std::min(place, page.size()));
}

// Puts the texts between the tags together to lines.
class Reader {
public:
    // Blanks shrink to one space, also across calls, because _text keeps its last letter between
    // them. A line never starts with a space; taken() removes the one at its end.
    void add(std::string_view text) {
        for (const char letter : decode(text)) {
            const bool isBlank = BLANKS.find(letter) != std::string_view::npos;
            if (!isBlank) {
                _text += letter;
            } else if (!_text.empty() && _text.back() != ' ') {
                _text += ' ';
            }
        }
    }

    // Where a tag ends a line, end() has to run before _kind changes, as the text gathered so far
    // still belongs to the old kind.
    void open(const Tag& tag) {
        if (tag.name == "a") {
            end();
            _address = attribute(tag.attributes, "href");
            _kind = Kind::LINK;
        } else if (tag.name == "/a") {
            end();
            _kind = Kind::TEXT;
        } else if (tag.name == "img") {
            addPicture(tag.attributes);
        } else if (tag.name == "td" || tag.name == "th") {
            _rowKind = tag.name == "th" ? Kind::ROW_OF_HEADINGS : Kind::ROW;
            _cells.emplace_back();
            // Drops what stood between the cells, which belongs to none of them.
            _text.clear();
        } else if (tag.name == "/td" || tag.name == "/th") {
            if (!_cells.empty()) _cells.back().text = taken();
        } else if (tag.name == "tr") {
            end();
        } else if (tag.name == "/tr") {
            // The exchange leaves _cells empty, and only that lets end() and the block tags work
            // again after the row.
            if (!_cells.empty()) _lines.push_back({.kind = _rowKind, .cells = std::exchange(_cells, {})});
        } else if (_cells.empty() && isBlock(tag.name)) {
            end();
            _kind = kindIn(tag.name);
        }
    }

    std::vector<HtmlLine> lines() {
        end();
        return std::move(_lines);
    }

private:
    void addPicture(std::string_view attributes) {
        // A missing size reads as 0, and "120px" as 120, since atoi stops at the first letter that
        // is no digit.
        const auto size = [&](std::string_view name) { return std::atoi(attribute(attributes, name).c_str()); };
        const int width = size("width"), height = size("height");
        if (width <= 0 || height <= 0) return;
        HtmlPicture picture{attribute(attributes, "src"), width, height};
        if (!_cells.empty()) {
            _cells.back().picture = std::move(picture);
            return;
        }
        // A picture at the start of a heading waits in _picture until end() stores it with the
        // heading's text. Elsewhere the text before it is finished first, then the picture gets a
        // line of its own, which keeps the order of the page.
        const bool isBeforeHeading = _kind == Kind::HEADING && _text.empty();
        if (!isBeforeHeading) end();
        _picture = std::move(picture);
        if (!isBeforeHeading) endPicture();
    }

    void endPicture() {
        const Kind kind = _kind == Kind::FOOT ? Kind::FOOT : Kind::PICTURE;
        // A width of 0 means that no picture waits, which holds because addPicture refuses such
        // sizes.
        if (_picture.width > 0) _lines.push_back({.kind = kind, .picture = std::exchange(_picture, {})});
    }

    static bool isBlock(std::string_view name) {
        constexpr std::array BLOCKS{"p",  "br", "br/", "hr",      "h1",    "h2",    "h3", "h4", "li",
                                    "ul", "ol", "div", "section", "table", "title", "dt", "dd", "footer"};
        if (name.starts_with('/')) name.remove_prefix(1);
        return std::ranges::find(BLOCKS, name) != BLOCKS.end();
    }
    // Closing tags arrive with their slash and match no name here, so "/h1" leads back to plain
    // text.
    static Kind kindIn(std::string_view name) {
        if (name == "h1") return Kind::TITLE;
        if (name == "h2" || name == "h3" || name == "h4") return Kind::HEADING;
        if (name == "footer") return Kind::FOOT;
        return name == "li" ? Kind::ITEM : Kind::TEXT;
    }

    std::string taken() {
        while (_text.ends_with(' ')) _text.pop_back();
        return std::exchange(_text, "");
    }

    // Inside a row this does nothing, so a link there adds its text to the cell. With no text, a
    // waiting picture still gets its line, so a heading that holds only a picture becomes a
    // picture.
    void end() {
        if (!_cells.empty()) return;
        std::string text = taken();
        if (text.empty()) return endPicture();
        _lines.push_back({.kind = _kind,
                          .text = std::move(text),
                          .address = _kind == Kind::LINK ? _address : "",
                          .picture = std::exchange(_picture, {})});
    }

    std::vector<HtmlLine> _lines;
    std::vector<HtmlLine::Cell> _cells;  // of the row that is being read
    HtmlPicture _picture;                // waits for the text of its heading
    Kind _kind = Kind::TEXT, _rowKind = Kind::ROW;
    std::string _text, _address;
};

}  // namespace

std::vector<HtmlLine> readHtml(std::string_view page) {
    Reader reader;
    while (!page.empty()) {
        const std::size_t start = std::min(page.find('<'), page.size());
        reader.add(page.substr(0, start));
        page.remove_prefix(start);
        if (page.starts_with("<!--")) {
            const std::size_t end = page.find("-->");
            page.remove_prefix(end == std::string_view::npos ? page.size() : end + 3);
            continue;
        }
        // A tag without ">" takes all the rest. At the end of the page the tag comes out with an
        // empty name, which open() ignores; the bounds here keep each cut within the page.
        const std::size_t end = std::min(page.find('>'), page.size());
        const std::string_view inside = page.substr(std::min<std::size_t>(1, end), end > 0 ? end - 1 : 0);
        const std::size_t nameEnd = std::min(inside.find_first_of(BLANKS), inside.size());
        const Tag tag{lower(inside.substr(0, nameEnd)), inside.substr(nameEnd)};
        page.remove_prefix(std::min(end + 1, page.size()));
        // Code may hold "<" that starts no tag, so it is skipped as a whole. The title is skipped
        // too, but its closing tag still ends a line.
        if (tag.name == "style" || tag.name == "script" || tag.name == "title") {
            page = behind(page, tag.name);
        } else {
            reader.open(tag);
        }
    }
    return reader.lines();
}
