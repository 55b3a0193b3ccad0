/*
 * Tests a finished Area against the rules of the map and throws on the first breach, naming the
 * area and, for a rule about the road, the stop. The tiles are counted first, then the stops are
 * gone through in road order for shore, edges and distances to earlier stops.
 */
#include <cmath>
#include <stdexcept>

#include "Area.h"
#include "Shore.h"

namespace {

// The index is the area's id, and at() throws for an id beyond the list. Land that gains or loses
// a tile needs its number changed here.
constexpr std::array TILES = {27, 54, 46, 44, 56, 57, 51, 62, 52, 50, 61, 55, 44, 44};
constexpr double LEAST_GAP = 175, LONGEST_STEP = 250;  // between two stops, between neighbours on the road
constexpr double SIDE_MARGIN = 225, END_MARGIN = 130;  // so that each stop can stand in the middle of the screen
constexpr double LEAST_SHORE = 45;                     // the picture of a stop is about 90 wide

double distance(Point a, Point b) {
    return std::hypot(a.x - b.x, a.y - b.y);
}

}  // namespace

void check(const Area& area) {
    const auto fail = [&](std::size_t stop, const std::string& why) {
        throw std::runtime_error("area " + std::to_string(area.id) + ", stop " + std::to_string(stop) + " " + why);
    };
    const auto tiles =
        mapGrid::cut(area.width, area.height, [&](int column, int row) { return area.hasLand(column, row); });
    if (static_cast<int>(tiles.size()) != TILES.at(static_cast<std::size_t>(area.id))) {
        throw std::runtime_error("area " + std::to_string(area.id) + " has " + std::to_string(tiles.size()) + " tiles");
    }
    // The test for an empty road has to come first, as front() needs a stop.
    if (area.road.empty() || !area.road.front().isLevel) fail(0, "is no level");

    const Shore shore(area.coast);
    for (std::size_t i = 0; i < area.road.size(); ++i) {
        const Point place = area.road[i].place;
        if (!shore.isDry(place) || shore.distance(place) < LEAST_SHORE) fail(i, "has wet feet");
        if (place.x < SIDE_MARGIN || place.x > area.width - SIDE_MARGIN || place.y < END_MARGIN ||
            place.y > area.height - END_MARGIN) {
            fail(i, "stands too near the edge of the area");
        }
        if (i > 0 && distance(place, area.road[i - 1].place) > LONGEST_STEP) {
            fail(i, "is too far from the one before it");
        }
        // Looking only at earlier stops covers each pair once. Together with the test above,
        // neighbours end up between 175 and 250 apart.
        for (std::size_t other = 0; other < i; ++other) {
            if (distance(place, area.road[other].place) < LEAST_GAP) {
                fail(i, "is too near stop " + std::to_string(other));
            }
        }
    }
}
