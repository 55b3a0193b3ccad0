#include "LandPainter.h"

#include <algorithm>
#include <cmath>
#include <random>
#include <sstream>

#include "Shore.h"

namespace {

constexpr double STOP_ROOM = 66, ROAD_ROOM = 24, SHORE_ROOM = 30;  // that stay free of plants
constexpr int TRIES = 26000;

// Plants of one kind stand together: their kind follows hills and valleys of this height.
double wave(Point at, int seed) {
    const double turn = seed * 1.7;
    return std::sin(at.x / 171 + turn) + std::sin(at.y / 143 - turn * 2) + std::sin((at.x + at.y) / 233 + turn * 3);
}

class Gardener {
public:
    explicit Gardener(const Area& area) : _area(area), _shore(area.coast), _random(static_cast<unsigned>(area.id) + 7) {}

    // Everything that stands on the land, from the back to the front.
    std::vector<Area::Thing> plant() {
        _things = _area.things;
        for (int i = 0; i < TRIES && !_area.growth.empty(); ++i) tryAt({next(_area.width), next(_area.height)});
        std::ranges::stable_sort(_things, {}, [](const Area::Thing& thing) { return thing.foot.y; });
        return std::move(_things);
    }

private:
    double next(double below) { return static_cast<double>(_random() % 100000) / 100000 * below; }

    void tryAt(Point foot) {
        const Area::Growth& growth = kindAt(foot);
        if (!isFree(foot, growth.room)) return;
        if (!_shore.isDry(foot) || _shore.distance(foot) < SHORE_ROOM + growth.room / 3) return;
        _things.push_back({foot, growth.room, growth.drawing});
    }

    const Area::Growth& kindAt(Point foot) {
        int sum = 0;
        for (const Area::Growth& growth : _area.growth) sum += growth.share;
        // Half of it is the place, half is chance.
        const double place = (wave(foot, _area.id) + 3) / 6;
        double at = std::fmod(place * 1.6 + next(0.5), 1.0) * sum;
        for (const Area::Growth& growth : _area.growth) {
            if ((at -= growth.share) < 0) return growth;
        }
        return _area.growth.back();
    }

    bool isFree(Point foot, double room) const {
        const auto& road = _area.road;
        for (std::size_t i = 0; i < road.size(); ++i) {
            // Things rise above their foot, so a stop needs more room below it than above.
            const Point stop{road[i].place.x, road[i].place.y + 18};
            if (std::hypot(stop.x - foot.x, (stop.y - foot.y) * 0.9) < STOP_ROOM + room / 2) return false;
            if (i > 0 && distanceToLine(foot, road[i - 1].place, road[i].place) < ROAD_ROOM + room / 3) return false;
        }
        return std::ranges::none_of(_things, [&](const Area::Thing& thing) {
            return std::hypot(thing.foot.x - foot.x, (thing.foot.y - foot.y) * 1.3) < (thing.room + room) / 2;
        });
    }

    const Area& _area;
    Shore _shore;
    std::mt19937 _random;
    std::vector<Area::Thing> _things;
};

}  // namespace

Bitmap paintLand(const Area& area, const Renderer& renderer) {
    std::ostringstream things;
    for (const Area::Thing& thing : Gardener(area).plant()) {
        const std::size_t space = std::min(thing.drawing.find(' '), thing.drawing.size());
        things << "${include " << thing.drawing.substr(0, space) << " x=" << std::lround(thing.foot.x)
               << " y=" << std::lround(thing.foot.y) << thing.drawing.substr(space) << "}\n";
    }
    Parameters parameters = area.ground;
    parameters["coast"] = Shore(area.coast).path();
    parameters["things"] = things.str();
    return renderer.render("lands/ground.svg", std::move(parameters), area.width, area.height);
}
