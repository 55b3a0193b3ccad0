/*
 * Scales a size by the mode, then shares out the room left over by the alignment. A 100 by 50
 * target in a 200 by 200 boundary becomes 200 by 100 with SHOW_ALL, and centred it starts 50 down.
 */
#include "devkit/BoundaryResizer.h"

namespace {

double scaleFor(const Rectangle& target, const Rectangle& boundary, std::string_view mode) {
    const double byWidth = boundary.width / target.width, byHeight = boundary.height / target.height;
    if (mode == BoundaryResizer::SHOW_ALL) return std::min(byWidth, byHeight);
    if (mode == BoundaryResizer::NO_BORDER) return std::max(byWidth, byHeight);
    return 1;
}

// The share of the room that is left over which goes in front.
double shareBefore(std::string_view align, char start, char end) {
    return align.find(start) != align.npos ? 0 : align.find(end) != align.npos ? 1 : 0.5;
}

}  // namespace

Rectangle BoundaryResizer::resize(const Rectangle& target, const Rectangle& boundary, std::string_view scaleMode,
                                  std::string_view align) {
    if (scaleMode == EXACT_FIT) return boundary;
    const double scale = scaleFor(target, boundary, scaleMode);
    const double width = target.width * scale, height = target.height * scale;
    // With NO_BORDER the room left over can be negative: 400 wide in 200 leaves -200, so a centred
    // target starts 100 before the boundary.
    return {boundary.x + (boundary.width - width) * shareBefore(align, 'L', 'R'),
            boundary.y + (boundary.height - height) * shareBefore(align, 'T', 'B'), width, height};
}
