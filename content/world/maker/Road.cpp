/*
 * Turns the road of an area into include directives for the templates. Both functions walk the
 * straight stretches between neighbouring stops: bed writes the worn way, its pebbles and a
 * clearing for each stop as path data, while bridges probes each stretch against the shore and
 * lays a crossing over the water it finds. They keep no state between calls.
 */
#include "Road.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <sstream>

#include "Shore.h"

std::string road::bed(const Area& area) {
    constexpr double STEP = 10, WORN = 1.8, PEBBLE_ASIDE = 13;  // feet wore its sides
    std::ostringstream way, clearings, pebbles;
    for (std::size_t i = 0; i < area.road.size(); ++i) {
        const Point to = area.road[i].place;
        // Two arcs make an ellipse 100 wide and 84 high, with its center 8 below the stop.
        clearings << 'M' << to.x - 50 << ' ' << to.y + 8 << "a50 42 0 1 0 100 0a50 42 0 1 0-100 0Z";
        if (i == 0) continue;
        const Point from = area.road[i - 1].place;
        const double length = std::hypot(to.x - from.x, to.y - from.y);
        // at runs along the stretch and aside at right angles to it: on the way from 0,0 to 100,0,
        // place(20, 13) gives "20 13".
        const auto place = [&](double at, double aside) {
            const Point along{(to.x - from.x) / length, (to.y - from.y) / length};
            return std::to_string(std::lround(from.x + along.x * at - along.y * aside)) + ' ' +
                   std::to_string(std::lround(from.y + along.y * at + along.x * aside));
        };
        // With two stops at one place length is 0 and the loop does not run, so place never
        // divides by it.
        for (int step = 0; step * STEP < length; ++step) {
            const double at = step * STEP, turn = static_cast<double>(i);
            way << (step == 0 ? 'M' : 'L') << place(at, WORN * (std::sin(at / 23 + turn) + std::sin(at / 9.5 - turn)));
            // Pebbles lie 40 apart, at 20, 60, 100 and so on, on alternating sides.
            if (step % 4 == 2) pebbles << 'M' << place(at, step % 8 == 2 ? PEBBLE_ASIDE : -PEBBLE_ASIDE) << "h1";
        }
    }
    return "${include lands/road.svg way=" + way.str() + " clearings=" + clearings.str() + " pebbles=" + pebbles.str() +
           "}\n";
}

std::string road::bridges(const Area& area) {
    constexpr int STEPS = 100;
    constexpr double ON_LAND = 16;
    std::ostringstream result;
    const Shore shore(area.coast);
    for (std::size_t i = 1; i < area.road.size(); ++i) {
        const Point from = area.road[i - 1].place, to = area.road[i].place;
        const double way = std::hypot(to.x - from.x, to.y - from.y);
        // If no step is wet these values stay, the difference below is negative and the stretch is
        // skipped.
        int first = STEPS, last = 0;
        for (int step = 0; step <= STEPS; ++step) {
            const double part = double(step) / STEPS;
            if (shore.isDry({from.x + (to.x - from.x) * part, from.y + (to.y - from.y) * part})) continue;
            first = std::min(first, step);
            last = step;
        }
        if (way * (last - first) / STEPS < 2 * ON_LAND) continue;  // it only touches a bay
        // One bridge spans everything from the first wet step to the last, islets included. With a
        // way of 200 and water from step 30 to 70 it begins at 44 and is 112 long.
        const double begin = way * first / STEPS - ON_LAND, length = way * (last - first) / STEPS + 2 * ON_LAND;
        result << "${include lands/crossing.svg x=" << from.x + (to.x - from.x) * begin / way
               << " y=" << from.y + (to.y - from.y) * begin / way
               << " turn=" << std::atan2(to.y - from.y, to.x - from.x) * 180 / std::numbers::pi << " length=" << length
               << "}\n";
    }
    return result.str();
}
