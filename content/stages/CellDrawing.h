#pragma once

#include <optional>
#include <string_view>

// The codes of one cell, read from its drawing.
struct CellDrawing {
    int map = 1;
    int piece = 0;
    int cover = 0;
    int floor = 0;

    static std::optional<CellDrawing> read(std::string_view text);  // nothing for what is no drawing
};
