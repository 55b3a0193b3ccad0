/*
 * Answers whether a point is on land and how far it is from the shore, and writes the shore as a
 * smooth path. All of this takes an outline as closed, its last point joined to its first. isDry
 * and distance go by the straight lines between the points, whereas path curves between them, so
 * close to the shore the picture can differ from the tests.
 */
#include "Shore.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <sstream>

double distanceToLine(Point point, Point from, Point to) {
    // length is the square of the real length, which is what the projection has to be divided by.
    const double dx = to.x - from.x, dy = to.y - from.y, length = dx * dx + dy * dy;
    // Clamping makes the ends count: on the line from 0,0 to 10,0, the point 15,5 is measured to
    // 10,0.
    const double along =
        length == 0 ? 0 : std::clamp(((point.x - from.x) * dx + (point.y - from.y) * dy) / length, 0.0, 1.0);
    return std::hypot(point.x - from.x - along * dx, point.y - from.y - along * dy);
}

bool Shore::isDry(Point point) const {
    bool isInside = false;
    for (const auto& outline : _coast) {
        // For an empty outline size() - 1 wraps around, but then the loop does not run.
        for (std::size_t i = 0, last = outline.size() - 1; i < outline.size(); last = i++) {
            const Point &a = outline[i], &b = outline[last];
            // Counts the edges to the right of the point. An odd number means inside, so an
            // outline within another is a lake. The first test also rules out level edges, which
            // would divide by zero.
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

namespace {

// Along the line from one point to another, for a third of a piece of the curve: however near the points stand, it never
// runs beyond its end.
Point handle(Point from, Point to, double piece) {
    const double length = std::hypot(to.x - from.x, to.y - from.y), part = length == 0 ? 0 : piece / 3 / length;
    return {(to.x - from.x) * part, (to.y - from.y) * part};
}

}  // namespace

std::string Shore::path() const {
    std::ostringstream data;
    data.precision(5);
    for (const auto& outline : _coast) {
        const std::size_t count = outline.size();
        const auto at = [&](std::size_t i) { return outline[i % count]; };
        data << 'M' << outline[0].x << ' ' << outline[0].y;
        for (std::size_t i = 0; i < count; ++i) {
            const Point before = at(i + count - 1), from = at(i), to = at(i + 1), after = at(i + 2);
            const double piece = std::hypot(to.x - from.x, to.y - from.y);
            // The handles at a point are parallel to the line between its two neighbours, so the
            // pieces meet without a corner. From 0,0 to 90,0 in a square, with 0,90 before and
            // 90,90 after, they end at 21.2,-21.2 and 68.8,-21.2.
            const Point out = handle(before, to, piece), in = handle(from, after, piece);
            data << 'C' << from.x + out.x << ' ' << from.y + out.y << ' ' << to.x - in.x << ' ' << to.y - in.y << ' '
                 << to.x << ' ' << to.y;
        }
        data << 'Z';
    }
    return data.str();
}
