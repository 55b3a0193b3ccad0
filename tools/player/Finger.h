#pragma once

#include <vector>

#include "platform/Geometry.h"

// A finger that takes the same way as a real one, a few places in each frame.
namespace Finger {

void drag(const std::vector<Point>& places);  // down at the first, lifted at the last
Point placeOfCell(int column, int row);       // on the stage, of a cell of the running play

}  // namespace Finger
