/*
 * Builds one sheet of glyphs for each row of the font table. The characters come from the row or
 * from the text folders; each is drawn in parallel on a canvas larger than its line, then trimmed.
 * pack() gives the pieces their places in the sheet, which describe() writes down, so it has to
 * run first. Characters and pieces belong together by their index all the way, so neither list may
 * be reordered alone.
 */
#include "BitmapFontMaker.h"

#include <algorithm>
#include <set>

#include "Packer.h"
#include "Parallel.h"
#include "Table.h"
#include "platform/data/Unicode.h"
#include "platform/data/Xml.h"
#include "platform/drawing/OutlineFace.h"

namespace {

// The ideographic space. Like the plain one it gets no picture, only an advance in describe().
constexpr char32_t WIDE_BLANK = 0x3000;

bool isBlank(char32_t character) {
    // Control characters count as well, so line ends and tabs in the sources don't become glyphs.
    return character <= ' ' || character == WIDE_BLANK;
}

bool isDigit(char32_t character) {
    return character >= '0' && character <= '9';
}

// In the order of the text, each once.
std::vector<char32_t> charactersIn(std::string_view text) {
    std::vector<char32_t> characters;
    std::set<char32_t> known;
    for (std::size_t place = 0; place < text.size();) {
        // This call also moves `place` on; the loop has no step of its own.
        const char32_t character = nextCharacter(text, place);
        if (!isBlank(character) && known.insert(character).second) characters.push_back(character);
    }
    return characters;
}

// All that the game can say: what its sources write, and every ASCII character.
std::vector<char32_t> charactersOf(const std::vector<std::filesystem::path>& folders) {
    std::string text;
    for (char character = '!'; character <= '~'; ++character) text += character;
    for (const std::filesystem::path& folder : folders) {
        for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
            if (file.is_regular_file()) text += readFile(file.path());
        }
    }
    std::vector<char32_t> characters = charactersIn(text);
    // Folders are walked in no fixed order. Sorting makes the same characters give the same sheet
    // everywhere.
    std::ranges::sort(characters);
    return characters;
}

std::string inMarkup(char32_t character) {
    // The letter is put into the text of an SVG, where these two would begin markup.
    if (character == '&') return "&amp;";
    if (character == '<') return "&lt;";
    std::string text;
    appendCharacter(text, character);
    return text;
}

std::string describe(const std::string& name, const std::vector<char32_t>& characters, const std::vector<Piece>& pieces,
                     const Bitmap& sheet, int height, int spacing, bool hasFixedDigits) {
    int digitWidth = 0;
    for (std::size_t i = 0; i < pieces.size(); ++i) {
        // The widest digit sets the room for all of them when the font has fixed digits.
        if (isDigit(characters[i])) digitWidth = std::max(digitWidth, pieces[i].picture.width());
    }
    const auto number = [](int value) { return std::to_string(value); };
    Xml list{"chars"};
    const auto add = [&](char32_t character, int x, int y, int width, int high, int offsetX, int offsetY, int advance) {
        list.children.push_back({"char",
                                 {{"id", number(static_cast<int>(character))},
                                  {"x", number(x)},
                                  {"y", number(y)},
                                  {"width", number(width)},
                                  {"height", number(high)},
                                  {"xoffset", number(offsetX)},
                                  {"yoffset", number(offsetY)},
                                  {"xadvance", number(advance)},
                                  {"page", "0"}}});
    };
    // Blanks have no pixels, so their advance comes from the height: at 30 it is 10 here and 24
    // for the wide one.
    add(' ', 0, 0, 0, 0, 0, 0, height / 3);
    add(WIDE_BLANK, 0, 0, 0, 0, 0, 0, height * 4 / 5);
    for (std::size_t i = 0; i < pieces.size(); ++i) {
        const Piece& piece = pieces[i];
        const int width = piece.picture.width();
        // With a widest digit of 14, a "1" that is 8 wide gets a room of 14 and an x offset of 3,
        // so the digits of a counter don't jump. Other characters fill their room, and the empty
        // sides cut off by trim() are not given back.
        const int room = hasFixedDigits && isDigit(characters[i]) ? digitWidth : width;
        add(characters[i], piece.x, piece.y, width, piece.picture.height(), (room - width) / 2, piece.offsetY,
            room + spacing);
    }
    // Counted only now, when both blanks and all glyphs are in the list.
    list.attributes.emplace_back("count", number(static_cast<int>(list.children.size())));
    const Xml root{"font",
                   {},
                   {{"info", {{"face", name}, {"size", number(height)}}},
                    {"common",
                     {{"lineHeight", number(height)},
                      {"scaleW", number(sheet.width())},
                      {"scaleH", number(sheet.height())},
                      {"pages", "1"}}},
                    list}};
    return root.write();
}

}  // namespace

std::map<std::string, GlyphSheet> makeFonts(const std::filesystem::path& table,
                                            const std::vector<std::filesystem::path>& texts, const Renderer& renderer) {
    std::map<std::string, GlyphSheet> fonts;
    for (const Row& row : readTable(table, 5)) {
        const std::string& name = row[0];
        const int height = static_cast<int>(numberIn(row[2]));
        // Set beforehand, so that std::stoi() below finds a number in rows that don't give a
        // spacing.
        Parameters parameters{{"spacing", "0"}};
        readParameters(row[4], parameters);

        const std::vector<char32_t> characters = row[1] == "@texts" ? charactersOf(texts) : charactersIn(row[1]);
        std::vector<Piece> pieces(characters.size());
        forEach(characters.size(), [&](std::size_t i) {
            // A copy for each job, as the threads share `parameters`.
            Parameters own = parameters;
            own["letter"] = inMarkup(characters[i]);
            own["line"] = std::to_string(height);
            own["bold"] = std::to_string(OutlineFace::thickening(characters[i]));
            own["stretch"] = std::to_string(OutlineFace::stretch(characters[i]));
            const int margin = height / 4;  // outlines and commas reach beyond the line
            pieces[i] = {name + " " + own["letter"], renderer.render(row[3], own, height * 3 / 2, height + 2 * margin)};
            trim(pieces[i]);
            // trim() measured from the top of the canvas, but the description needs it from the
            // top of the line. At a height of 40 the margin is 10: ink from row 14 gets the offset
            // 4, ink from row 6 gets −4.
            pieces[i].offsetY -= margin;
        });
        const Bitmap sheet = pack(pieces);
        fonts[name] = {sheet, describe(name, characters, pieces, sheet, height, std::stoi(parameters["spacing"]),
                                       parameters.contains("fixed"))};
    }
    return fonts;
}
