#pragma once

#include <functional>
#include <vector>

#include "platform/drawing/DisplayObject.h"

// The way of a fired bill: from cell to cell, turned by mirrors, and out of the picture. Rocket and flame follow the
// same.
namespace billFlight {

struct Leg {
    int direction;  // in degrees: 0 up, then clockwise
    Point center;   // of the cell
    bool isTurned;  // by a mirror, before this cell
    double seconds;
};

std::vector<Leg> legs(int direction, const std::vector<Point>& path);

// Straight out of the picture, when there is no cell on its way.
TweenPtr flyOut(DisplayObject& object, Point from, int direction);

// On from the last cell, as it came there.
TweenPtr flyOn(DisplayObject& object, Point from, Point step, double secondsOfStep);

}  // namespace billFlight
