#pragma once

#include "BitmapFontMaker.h"
#include "Packer.h"
#include "Table.h"

// Makes the regions of a table: name, width, height, drawing, parameters. "coin{0-5}" stands for six regions, whose
// drawings know `frame` (0 to 5), `frames` (6) and `phase` (0 to 1 over them all); numbers are written as wide as the last
// one is there. `palette` names a set of colors, and `font` takes the glyphs of a font in place of a drawing.
class AtlasMaker {
public:
    AtlasMaker(const std::filesystem::path& folder, const Renderer& renderer,
               const std::map<std::string, GlyphSheet>& fonts);

    // What is `common` to all regions counts where a row doesn't say otherwise.
    std::vector<Piece> make(const std::filesystem::path& table, const Parameters& common = {}) const;
    const Parameters& palette(const std::string& name) const;

private:
    Piece makePiece(const std::string& name, const Row& row, Parameters parameters) const;

    const Renderer& _renderer;
    const std::map<std::string, GlyphSheet>& _fonts;
    std::map<std::string, Parameters, std::less<>> _palettes;
};
