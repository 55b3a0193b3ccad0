/*
 * Divides the measures of an area into eight columns and eight rows and lists the cells with land
 * as tiles. `split` gives the sizes, and `cut` adds up those before a cell to find where it
 * starts.
 */
#include "media/MapGrid.h"

#include <numeric>

std::array<int, mapGrid::CELLS> mapGrid::split(int length) {
    // The whole length starts in the first part. A length of 10 becomes 5 and 5, then 3, 2, 3, 2,
    // and at last 2, 1, 1, 1, 2, 1, 1, 1.
    std::array<int, CELLS> parts{length};
    for (int step = CELLS; step > 1; step /= 2) {
        for (int i = 0; i < CELLS; i += step) {
            int& first = parts[static_cast<std::size_t>(i)];
            parts[static_cast<std::size_t>(i + step / 2)] = first / 2;
            first -= first / 2;
        }
    }
    return parts;
}

std::vector<MapTipGeometory> mapGrid::cut(int width, int height,
                                          const std::function<bool(int column, int row)>& hasLand) {
    const auto widths = split(width), heights = split(height);
    const auto start = [](const auto& parts, int i) { return std::accumulate(parts.begin(), parts.begin() + i, 0); };
    std::vector<MapTipGeometory> tiles;
    // A count of 6, binary 110, gives column 2 and row 1.
    for (int i = 0; i < CELLS * CELLS; ++i) {
        // The bits of the count belong to column and row in turns.
        const int column = (i & 1) | (i >> 1 & 2) | (i >> 2 & 4), row = (i >> 1 & 1) | (i >> 2 & 2) | (i >> 3 & 4);
        if (!hasLand(column, row)) continue;
        // The index is the number of tiles so far, so cells without land leave no gap. As it names
        // the picture of the tile, a change in `hasLand` renumbers all tiles after that cell.
        tiles.push_back({static_cast<int>(tiles.size()), start(widths, column), start(heights, row),
                         widths[static_cast<std::size_t>(column)], heights[static_cast<std::size_t>(row)]});
    }
    return tiles;
}
