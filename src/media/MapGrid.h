#pragma once

#include <array>
#include <functional>
#include <vector>

#include "media/MapAreaGeometory.h"

// How the ground of an area is cut: into eight columns and eight rows, of which only cells with land become tiles.
namespace mapGrid {

constexpr int CELLS = 8;  // in a row or a column

// Halves the length three times, the larger half first, so that the parts differ by one pixel at most.
std::array<int, CELLS> split(int length);

// Tiles are counted quarter by quarter, and within each again, from the upper left to the lower right.
std::vector<MapTipGeometory> cut(int width, int height, const std::function<bool(int column, int row)>& hasLand);

}  // namespace mapGrid
