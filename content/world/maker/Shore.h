#pragma once

#include <string>
#include <vector>

#include "platform/drawing/Geometry.h"

// Where the land ends.
class Shore {
public:
    explicit Shore(const std::vector<std::vector<Point>>& coast) : _coast(coast) {}

    bool isDry(Point point) const;
    double distance(Point point) const;  // to the nearest water or land

    // Smooth curves through all points, as the data of an SVG path.
    std::string path() const;

private:
    const std::vector<std::vector<Point>>& _coast;
};

double distanceToLine(Point point, Point from, Point to);
