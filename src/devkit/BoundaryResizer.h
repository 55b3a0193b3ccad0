#pragma once

#include <string_view>

#include "platform/drawing/Geometry.h"

// Where something of a given size goes inside a boundary.
class BoundaryResizer {
public:
    BoundaryResizer() = delete;

    static constexpr std::string_view EXACT_FIT = "exactFit";  // the boundary itself
    static constexpr std::string_view SHOW_ALL = "showAll";    // as large as it can be without being cut
    static constexpr std::string_view NO_BORDER = "noBorder";  // as small as it can be without leaving bars
    static constexpr std::string_view NO_SCALE = "noScale";

    static constexpr std::string_view TOP_LEFT = "TL", TOP = "T", TOP_RIGHT = "TR";
    static constexpr std::string_view LEFT = "L", CENTER = "", RIGHT = "R";
    static constexpr std::string_view BOTTOM_LEFT = "BL", BOTTOM = "B", BOTTOM_RIGHT = "BR";

    // Only the size of the target counts.
    static Rectangle resize(const Rectangle& target, const Rectangle& boundary, std::string_view scaleMode = NO_SCALE,
                            std::string_view align = CENTER);
};
