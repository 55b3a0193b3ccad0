#pragma once

#include <vector>

#include "platform/drawing/Geometry.h"

// A finger that takes the same way as a real one, a few places in each frame.
namespace finger {

// A trace follows the finger two moves behind, so it stays a little at the last place.
constexpr int STEPS_AT_LAST = 3;

inline int framesAPlace = 1;  // a person needs about six
inline int eventsAFrame = 1;  // more where frames come late

void drag(const std::vector<Point>& places);  // down at the first, lifted at the last
void hold(Point place);                       // a second one comes down
void lift(Point place);                       // and leaves again
Point placeOfCell(int column, int row);       // on the stage, of a cell of the running play

}  // namespace finger
