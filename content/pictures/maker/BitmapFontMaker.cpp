#include "BitmapFontMaker.h"

#include <algorithm>
#include <stdexcept>

#include "Packer.h"
#include "Table.h"
#include "platform/Unicode.h"
#include "platform/Xml.h"

namespace {

struct Letter {
    char32_t character;
    Piece piece;
};

bool isDigit(char32_t character) {
    return character >= '0' && character <= '9';
}

std::string describe(const std::string& name, const std::vector<Letter>& letters, const Bitmap& sheet, int height,
                     int spacing, bool hasFixedDigits) {
    int digitWidth = 0;
    for (const Letter& letter : letters) {
        if (isDigit(letter.character)) digitWidth = std::max(digitWidth, letter.piece.picture.width());
    }
    const auto number = [](int value) { return std::to_string(value); };
    Xml characters{"chars", {{"count", number(static_cast<int>(letters.size()))}}};
    for (const auto& [character, piece] : letters) {
        const bool isFixed = hasFixedDigits && isDigit(character);
        const int width = piece.picture.width(), advance = isFixed ? digitWidth : width;
        characters.children.push_back({"char",
                                       {{"id", number(static_cast<int>(character))},
                                        {"x", number(piece.x)},
                                        {"y", number(piece.y)},
                                        {"width", number(width)},
                                        {"height", number(piece.picture.height())},
                                        {"xoffset", number((advance - width) / 2)},
                                        {"yoffset", number(piece.offsetY)},
                                        {"xadvance", number(advance + spacing)},
                                        {"page", "0"}}});
    }
    // Kana, kanji and signs stand in squares already; a blank takes a third of the height.
    characters.children.push_back({"char",
                                   {{"id", "32"}, {"x", "0"}, {"y", "0"}, {"width", "0"}, {"height", "0"},
                                    {"xoffset", "0"}, {"yoffset", "0"}, {"xadvance", number(height / 3)}, {"page", "0"}}});
    const Xml root{"font",
                   {},
                   {{"info", {{"face", name}, {"size", number(height)}}},
                    {"common",
                     {{"lineHeight", number(height)},
                      {"scaleW", number(sheet.width())},
                      {"scaleH", number(sheet.height())},
                      {"pages", "1"}}},
                    characters}};
    return root.write();
}

}  // namespace

std::map<std::string, GlyphSheet> makeFonts(const std::filesystem::path& table, const Renderer& renderer) {
    std::map<std::string, GlyphSheet> fonts;
    for (const std::vector<std::string>& row : readTable(table, 5)) {
        const std::string& name = row[0];
        const int height = std::stoi(row[2]);
        Parameters parameters;
        readParameters(row[4], parameters);
        const int spacing = parameters.contains("spacing") ? std::stoi(parameters["spacing"]) : 0;

        std::vector<Letter> letters;
        std::vector<Piece> pieces;
        for (std::size_t place = 0; place < row[1].size();) {
            const std::size_t start = place;
            const char32_t character = nextCharacter(row[1], place);
            if (std::ranges::any_of(letters, [&](const Letter& letter) { return letter.character == character; })) continue;
            Parameters own = parameters;
            const std::string letter = row[1].substr(start, place - start);
            own["letter"] = letter == "&" ? "&amp;" : letter == "<" ? "&lt;" : letter;
            Piece piece{name + " " + letter, renderer.render(row[3], own, height * 3 / 2, height)};
            trim(piece);
            letters.push_back({character, {}});
            pieces.push_back(std::move(piece));
        }
        const Bitmap sheet = pack(pieces);
        for (std::size_t i = 0; i < letters.size(); ++i) letters[i].piece = pieces[i];
        const bool hasFixedDigits = parameters.contains("fixed");
        fonts[name] = {sheet, describe(name, letters, sheet, height, spacing, hasFixedDigits)};
    }
    return fonts;
}
