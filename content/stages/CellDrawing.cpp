/*
 * Turns the drawn text of one cell into a code for each of its four layers. The text is eaten from
 * the left: each sign is looked up in a table, a number is added where the sign takes one, and the
 * code goes to the sign's layer. So "b3#" gives piece 200 + 10 * 3 = 230 and cover 1100. Layers
 * that aren't drawn keep their defaults, and a second sign for the same layer replaces the first.
 */
#include "CellDrawing.h"

#include <charconv>

namespace {

enum class Layer { MAP, PIECE, COVER, FLOOR };

// What a cell's text may hold. Where a number follows, the code is built from it.
struct Sign {
    std::string_view text;
    Layer layer;
    int code;
    int factor = 0;  // 0 where no number follows
};

// Longer texts stand before those with which they begin.
constexpr Sign SIGNS[]{
    {".", Layer::MAP, 0},         {"%", Layer::MAP, 0, 1},      {"_", Layer::PIECE, 0},      {"o", Layer::PIECE, 100},
    {"b", Layer::PIECE, 200, 10}, {"d", Layer::PIECE, 300, 10}, {"p", Layer::PIECE, 400},    {"?", Layer::PIECE, 600},
    {"+", Layer::PIECE, 700, 1},  {"-", Layer::PIECE, 710, 1},  {"!", Layer::PIECE, 800, 1}, {"s", Layer::PIECE, 1105},
    {"S", Layer::PIECE, 1115},    {"k", Layer::PIECE, 900},     {"v", Layer::PIECE, 5000},   {"##", Layer::COVER, 1110},
    {"#", Layer::COVER, 1100},    {"B", Layer::COVER, 1130},    {"H", Layer::COVER, 1200},   {"W", Layer::COVER, 1300},
    {"F", Layer::COVER, 1400, 1}, {"R", Layer::COVER, 1500, 1}, {"g1", Layer::COVER, 1700},  {"g2", Layer::COVER, 1710},
    {"g3", Layer::COVER, 1730},   {"G", Layer::COVER, 6000, 1}, {"M", Layer::COVER, 9000},   {"C", Layer::COVER, 10000},
    {"c", Layer::COVER, 10100},   {"**", Layer::FLOOR, 1010},   {"*", Layer::FLOOR, 1000},   {"~", Layer::FLOOR, 1020},
    {"=", Layer::FLOOR, 1030},
};

// The first match wins, so "##" is one sign with code 1110 and not "#" twice.
const Sign* signAt(std::string_view text) {
    for (const Sign& sign : SIGNS) {
        if (text.starts_with(sign.text)) return &sign;
    }
    return nullptr;
}

}  // namespace

std::optional<CellDrawing> CellDrawing::read(std::string_view text) {
    CellDrawing cell;
    while (!text.empty()) {
        const Sign* sign = signAt(text);
        if (!sign) return {};
        text.remove_prefix(sign->text.size());
        int code = sign->code;
        if (sign->factor != 0) {
            int number = 0;
            // Takes as many digits as follow, so "F12" becomes 1412. A missing number, or one too
            // large for an int, makes the whole cell invalid.
            const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
            if (error != std::errc()) return {};
            text.remove_prefix(static_cast<std::size_t>(end - text.data()));
            code += sign->factor * number;
        }
        switch (sign->layer) {
        case Layer::MAP: cell.map = code; break;
        case Layer::PIECE: cell.piece = code; break;
        case Layer::COVER: cell.cover = code; break;
        case Layer::FLOOR: cell.floor = code; break;
        }
    }
    return cell;
}
