#include "Shore.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <sstream>

double distanceToLine(Point point, Point from, Point to) {
    const double dx = to.x - from.x, dy = to.y - from.y, length = dx * dx + dy * dy;
    const double along = length == 0 ? 0 : std::clamp(((point.x - from.x) * dx + (point.y - from.y) * dy) / length, 0.0, 1.0);
    return std::hypot(point.x - from.x - along * dx, point.y - from.y - along * dy);
}

bool Shore::isDry(Point point) const {
    bool isInside = false;
    for (const auto& outline : _coast) {
        for (std::size_t i = 0, last = outline.size() - 1; i < outline.size(); last = i++) {
            const Point &a = outline[i], &b = outline[last];
            if ((a.y > point.y) != (b.y > point.y) && point.x < (b.x - a.x) * (point.y - a.y) / (b.y - a.y) + a.x) {
                isInside = !isInside;
            }
        }
    }
    return isInside;
}

double Shore::distance(Point point) const {
    double nearest = std::numeric_limits<double>::max();
    for (const auto& outline : _coast) {
        for (std::size_t i = 0, last = outline.size() - 1; i < outline.size(); last = i++) {
            nearest = std::min(nearest, distanceToLine(point, outline[last], outline[i]));
        }
    }
    return nearest;
}

std::string Shore::path() const {
    std::ostringstream data;
    data.precision(5);
    for (const auto& outline : _coast) {
        const std::size_t count = outline.size();
        const auto at = [&](std::size_t i) { return outline[i % count]; };
        data << 'M' << outline[0].x << ' ' << outline[0].y;
        for (std::size_t i = 0; i < count; ++i) {
            const Point before = at(i + count - 1), from = at(i), to = at(i + 1), after = at(i + 2);
            data << 'C' << from.x + (to.x - before.x) / 6 << ' ' << from.y + (to.y - before.y) / 6 << ' '
                 << to.x - (after.x - from.x) / 6 << ' ' << to.y - (after.y - from.y) / 6 << ' ' << to.x << ' ' << to.y;
        }
        data << 'Z';
    }
    return data.str();
}
