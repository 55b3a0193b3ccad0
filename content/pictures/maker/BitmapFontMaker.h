#pragma once

#include <map>
#include <vector>

#include "Renderer.h"

// A sheet of glyphs with its BMFont description.
struct GlyphSheet {
    Bitmap picture;
    std::string description;
};

// Makes the fonts of a table: name, letters, height in pixels, drawing, parameters. Parameters that all fonts know:
// `spacing` between letters, and `fixed` for digits of one width. "@texts" stands for all characters of the game's texts.
// Its drawing knows the `letter`, the height of the `line`, whether it is `kanji`, and whether it wants `thin` strokes: as
// kanji, which are dense, and digits, for a bold 5 would close to a 6.
std::map<std::string, GlyphSheet> makeFonts(const std::filesystem::path& table,
                                            const std::vector<std::filesystem::path>& texts, const Renderer& renderer);
