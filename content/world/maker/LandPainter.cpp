/*
 * Paints the picture of an area by filling the parameters of the ground template with text.
 * Gardener first checks the things placed by hand, then sows plants at random spots between them,
 * asking Sizes how much a drawing covers. What it returns is sorted by foot and turned into
 * include directives, next to the paths and colors of coast, road and zones. The random numbers
 * start from the area's id, so the same area and drawings give the same plants again.
 */
#include "LandPainter.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <random>
#include <stdexcept>

#include "Road.h"
#include "Shore.h"

namespace {

constexpr double STOP_ROOM = 66, ROAD_ROOM = 24, SHORE_ROOM = 30;  // that stay free of plants
constexpr double ROAD_EDGE = 12;
// Spots that are tried, not plants that result. A higher number keeps the plants there are and may
// add more.
constexpr int TRIES = 26000;

// Plants of one kind stand together: their kind follows hills and valleys of this height.
double wave(Point at, int seed) {
    // The sum of three sines lies between -3 and 3, and kindAt counts on that range.
    const double turn = seed * 1.7;
    return std::sin(at.x / 171 + turn) + std::sin(at.y / 143 - turn * 2) + std::sin((at.x + at.y) / 233 + turn * 3);
}

// Calls up a drawing with its foot at a place.
std::string include(const std::string& drawing, Point foot) {
    // The parameters of a drawing go behind its place: "tree.svg size=2" at 10.4, 20.6 becomes
    // "${include tree.svg x=10 y=21 size=2}". Without a space the whole text is the name.
    const std::size_t space = std::min(drawing.find(' '), drawing.size());
    return "${include " + drawing.substr(0, space) + " x=" + std::to_string(std::lround(foot.x)) +
           " y=" + std::to_string(std::lround(foot.y)) + drawing.substr(space) + "}";
}

// What a drawing covers around its foot.
class Sizes {
public:
    explicit Sizes(const Renderer& renderer) : _renderer(renderer) {}

    // A drawing is rendered once for each distinct text, parameters included. The references stay
    // valid while more are added, since a map does not move its entries.
    const Rectangle& of(const std::string& drawing) {
        const auto [size, isNew] = _sizes.try_emplace(drawing);
        if (isNew) size->second = measure(drawing);
        return size->second;
    }

private:
    // Renders the drawing alone and finds the box of its pixels that are not fully transparent,
    // relative to the foot. Pixels from 180 to 220 with their top at 300 give x -20, y -40, width
    // 41 and height 40. What lies below the foot does not add to the height, and what leaves the
    // canvas is not seen.
    Rectangle measure(const std::string& drawing) const {
        constexpr int SIDE = 400;
        constexpr Point FOOT{200, 340};
        const Bitmap picture = _renderer.render("lands/alone.svg", {{"thing", include(drawing, FOOT)}}, SIDE, SIDE);
        int left = SIDE, right = 0, top = SIDE;
        for (int y = 0; y < SIDE; ++y) {
            for (int x = 0; x < SIDE; ++x) {
                if (picture.at(x, y) >> 24 == 0) continue;
                left = std::min(left, x);
                right = std::max(right, x);
                top = std::min(top, y);
            }
        }
        return {left - FOOT.x, top - FOOT.y, right - left + 1.0, FOOT.y - top};
    }

    const Renderer& _renderer;
    std::map<std::string, Rectangle> _sizes;
};

class Gardener {
public:
    Gardener(const Area& area, const Renderer& renderer)
        : _area(area), _shore(area.coast), _sizes(renderer), _random(static_cast<unsigned>(area.id) + 7) {}

    // Everything that stands on the land, from the back to the front.
    std::vector<Area::Thing> plant() {
        _things = _area.things;
        for (const Area::Thing& thing : _things) {
            const std::string who = "area " + std::to_string(_area.id) + ": " + thing.drawing + " at " +
                                    std::to_string(std::lround(thing.foot.x)) + " " +
                                    std::to_string(std::lround(thing.foot.y)) + " stands ";
            if (isCutOff(thing)) throw std::runtime_error(who + "where no tile is");
            if (isUnderRoad(thing.foot, thing.drawing)) throw std::runtime_error(who + "under the road");
        }
        // The braces fix the order of the two draws, x before y. As plain arguments of a call they
        // could change places between compilers.
        for (int i = 0; i < TRIES && !_area.growth.empty(); ++i) tryAt({next(_area.width), next(_area.height)});
        std::ranges::stable_sort(_things, {}, [](const Area::Thing& thing) { return thing.foot.y; });
        return std::move(_things);
    }

private:
    // At least 0 and less than below. The standard fixes the numbers of the engine but not those
    // of its distributions, so this way the plants do not depend on the library.
    double next(double below) { return static_cast<double>(_random() % 100000) / 100000 * below; }

    // Gives up on a spot at the first rule it breaks. kindAt draws a random number, so moving it
    // behind another test would shift the numbers for the tries that follow.
    void tryAt(Point foot) {
        const std::vector<Area::Growth>& kinds = growthAt(foot);
        if (kinds.empty()) return;
        const Area::Growth& growth = kindAt(foot, kinds);
        if (!isFree(foot, growth.room)) return;
        if (!_shore.isDry(foot) || _shore.distance(foot) < SHORE_ROOM + growth.room / 3) return;
        if (isUnderRoad(foot, growth.drawing) || hidesSight(foot, growth.drawing)) return;
        _things.push_back({foot, growth.room, growth.drawing});
    }

    const std::vector<Area::Growth>& growthAt(Point foot) const {
        // Where zones overlap, the last one wins. A zone without growth stays bare, as it does not
        // fall back on the growth of the area.
        for (auto zone = _area.zones.rbegin(); zone != _area.zones.rend(); ++zone) {
            if (Shore(zone->outline).isDry(foot)) return zone->growth;
        }
        return _area.growth;
    }

    const Area::Growth& kindAt(Point foot, const std::vector<Area::Growth>& kinds) {
        int sum = 0;
        for (const Area::Growth& growth : kinds) sum += growth.share;
        // Half of it is the place, half is chance.
        const double place = (wave(foot, _area.id) + 3) / 6;
        // Picks by share. With shares 3 and 1, a place of 0.5 and a chance of 0.3, the sum 1.1
        // wraps to 0.1, at becomes 0.4 and the first kind is taken. A chance of 0.1 gives 3.6 and
        // the second kind.
        double at = std::fmod(place * 1.6 + next(0.5), 1.0) * sum;
        for (const Area::Growth& growth : kinds) {
            if ((at -= growth.share) < 0) return growth;
        }
        // If the shares sum to zero, no subtraction gets below zero and the last kind is taken.
        // kinds must not be empty, which tryAt has made sure of.
        return kinds.back();
    }

    bool isFree(Point foot, double room) const {
        const auto& road = _area.road;
        for (std::size_t i = 0; i < road.size(); ++i) {
            // Things rise above their foot, so a stop needs more room below it than above.
            const Point stop{road[i].place.x, road[i].place.y + 18};
            if (std::hypot(stop.x - foot.x, (stop.y - foot.y) * 0.9) < STOP_ROOM + room / 2) return false;
            if (i > 0 && distanceToLine(foot, road[i - 1].place, road[i].place) < ROAD_ROOM + room / 3) return false;
        }
        // Distance in depth counts 1.3 times: two things with room 40 need 40 between them side by
        // side, but only about 31 one behind the other.
        return std::ranges::none_of(_things, [&](const Area::Thing& thing) {
            return std::hypot(thing.foot.x - foot.x, (thing.foot.y - foot.y) * 1.3) < (thing.room + room) / 2;
        });
    }

    // Only tiles with land are shown.
    bool isCutOff(const Area::Thing& thing) {
        const Rectangle place = placeOf(thing.foot, thing.drawing);
        double shown = 0;
        for (const MapTipGeometory& tile : _tiles) {
            const Rectangle part =
                place.intersection({double(tile.x), double(tile.y), double(tile.width), double(tile.height)});
            // The sum is right only if tiles do not overlap, or a shared part would count twice
            // and hide a cut.
            shown += part.width * part.height;
        }
        // One unit of area is allowed for rounding.
        return shown < place.width * place.height - 1;
    }

    // What was placed by hand is seen whole.
    bool hidesSight(Point foot, const std::string& drawing) {
        const Rectangle place = placeOf(foot, drawing);
        // Goes through the area's own list, not _things: sown plants may cover one another, but
        // their boxes must stay off what was placed by hand, whether in front of it or behind.
        return std::ranges::any_of(_area.things, [&](const Area::Thing& thing) {
            const Rectangle hidden = place.intersection(placeOf(thing.foot, thing.drawing));
            return hidden.width > 0 && hidden.height > 0;
        });
    }

    // Moves the box that Sizes gives relative to the foot to its place on the land.
    Rectangle placeOf(Point foot, const std::string& drawing) {
        const Rectangle& size = _sizes.of(drawing);
        return {foot.x + size.x, foot.y + size.y, size.width, size.height};
    }

    // The road is drawn over everything, so nothing high may stand in front of it.
    bool isUnderRoad(Point foot, const std::string& drawing) {
        constexpr int STEPS = 40;
        const Rectangle& size = _sizes.of(drawing);
        const Rectangle place{foot.x + size.x - ROAD_EDGE, foot.y + size.y - ROAD_EDGE, size.width + 2 * ROAD_EDGE,
                              size.height + 2 * ROAD_EDGE};
        for (std::size_t i = 1; i < _area.road.size(); ++i) {
            const Point from = _area.road[i - 1].place, to = _area.road[i].place;
            // Passes over stretches far from the foot before probing them point by point.
            if (distanceToLine(foot, from, to) > size.width + size.height + ROAD_EDGE) continue;
            // A stretch of 250 is probed every 6.25, well below the 24 that ROAD_EDGE adds to the
            // width and height of the box.
            for (int step = 0; step <= STEPS; ++step) {
                const double part = double(step) / STEPS;
                if (place.contains({from.x + (to.x - from.x) * part, from.y + (to.y - from.y) * part})) return true;
            }
        }
        return false;
    }

    // Has to be declared before _tiles, whose initializer reads it.
    const Area& _area;
    const std::vector<MapTipGeometory> _tiles =
        mapGrid::cut(_area.width, _area.height, [this](int column, int row) { return _area.hasLand(column, row); });
    Shore _shore;
    Sizes _sizes;
    std::mt19937 _random;
    std::vector<Area::Thing> _things;
};

// Each pair brings its own leading space, so the result can follow the outline in the directive
// directly.
std::string zoneColors(const Area::Zone& zone) {
    std::string colors;
    for (const auto& [name, color] : zone.ground) colors.append(" ").append(name).append("=").append(color);
    return colors;
}

}  // namespace

Bitmap paintLand(const Area& area, const Renderer& renderer) {
    // The entries set below replace those of the same name from the area's text.
    Parameters parameters = area.ground;
    parameters["coast"] = Shore(area.coast).path();
    // Bridges come first in this text, before all that Gardener returns.
    parameters["things"] = road::bridges(area);
    for (const Area::Thing& thing : Gardener(area, renderer).plant()) {
        parameters["things"] += include(thing.drawing, thing.foot) + '\n';
    }
    parameters["road"] = road::bed(area);
    // Makes the entry exist even without zones, and drops a value of that name from the area's
    // text, as the loop only appends.
    parameters["zones"].clear();
    for (const Area::Zone& zone : area.zones) {
        const std::string number = std::to_string(&zone - area.zones.data());
        parameters["zones"] += "${include lands/zone.svg number=" + number + " outline=" + Shore(zone.outline).path() +
                               zoneColors(zone) + "}\n";
    }
    return renderer.render("lands/ground.svg", std::move(parameters), area.width, area.height);
}
