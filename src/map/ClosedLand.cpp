/*
 * Recolors the tiles it is given, lays tinted copies of them into the surf, and puts clouds where
 * the road leaves enough room. The tiles themselves are changed by this, while the copies share
 * their textures. Clouds are chosen tile by tile, and each choice keeps away from the earlier
 * ones.
 */
#include "map/ClosedLand.h"

#include <algorithm>
#include <cmath>

#include "media/TextureManager.h"
#include "platform/drawing/ColorMatrixFilter.h"

namespace {

// The thin water along the coast turns white, and a white copy below makes it clear and wider towards the viewer.
constexpr double WHITE = 3 * 255;
// Each color gets 765 - 3 * alpha added and alpha itself stays. Opaque pixels (255) get 0 and keep
// their color, 204 adds 153, and from 170 downwards at least 255 is added, which is white. SURF
// ignores the incoming color and keeps only the shape.
constexpr ColorMatrixFilter::Values LAND{1, 0, 0, -3, WHITE, 0, 1, 0, -3, WHITE, 0, 0, 1, -3, WHITE, 0, 0, 0, 1, 0},
    SURF{0, 0, 0, 0, 240, 0, 0, 0, 0, 253, 0, 0, 0, 0, 255, 0, 0, 0, 1, 0};
constexpr Point SURF_OFFSET{0, 5};

// How far a place is from the road, where a cell counts as wider.
double roomAt(Point place, const std::vector<MapCellGeometory>& cells) {
    constexpr double MORE_THAN_ROAD = 30;
    // Also the answer for an area without cells. Near a cell the result can be negative.
    double room = 1000;
    for (std::size_t i = 0; i < cells.size(); ++i) {
        const Point cell = cells[i].position;
        room = std::min(room, std::hypot(place.x - cell.x, place.y - cell.y) - MORE_THAN_ROAD);
        if (i == 0) continue;
        // The road between two cells is represented by its middle alone. With cells at 0, 0 and
        // 100, 0, the place 50, 40 is 40 from the middle but 64 - 30 = 34 from the cells, so 34
        // counts.
        const Point middle{(cell.x + cells[i - 1].position.x) / 2, (cell.y + cells[i - 1].position.y) / 2};
        room = std::min(room, std::hypot(place.x - middle.x, place.y - middle.y));
    }
    return room;
}

}  // namespace

ClosedLand::ClosedLand(const MapGeometry::Area& area, const std::vector<Owned<Image>>& tiles) {
    const auto land = std::make_shared<ColorMatrixFilter>(), surf = std::make_shared<ColorMatrixFilter>();
    land->setMatrix(LAND);
    surf->setMatrix(SURF);
    _surf.setFilter(surf);
    _surf.moveTo(SURF_OFFSET.x, SURF_OFFSET.y);
    for (const Owned<Image>& tile : tiles) {
        tile->setFilter(land);
        Image& image = _surf.create<Image>(tile->texture());
        image.moveTo(tile->x(), tile->y());
        image.setScale(tile->scaleX());
        image.setSmoothing(false);
    }

    constexpr int STEPS = 6;
    constexpr double LEAST_ROOM = 75, BETWEEN_CLOUDS = 130;
    std::vector<Point> clouds;
    for (const MapTipGeometory& tile : area.ground.tipGeometories) {
        Point best;
        double most = 0;
        for (int i = 0; i < STEPS * STEPS; ++i) {
            // Tries the middles of a 6 by 6 grid. In a tile 600 wide and high at 0, 0, number 8 is
            // column 2 in row 1, at 250, 150.
            const Point place{tile.x + tile.width * (i % STEPS + 0.5) / STEPS,
                              tile.y + tile.height * (i / STEPS + 0.5) / STEPS};
            double room = roomAt(place, area.cells);
            for (const Point& cloud : clouds) {
                room = std::min(room, std::hypot(place.x - cloud.x, place.y - cloud.y) - BETWEEN_CLOUDS);
            }
            // This must be compared before the maximum is raised, or no place would ever be taken.
            if (room > most) best = place;
            most = std::max(most, room);
        }
        // Enough room means at least 105 from a cell, 75 from a middle of the road and 205 from
        // another cloud. A tile without such a place gets none.
        if (most < LEAST_ROOM) continue;
        clouds.push_back(best);
        Owned<Image> cloud = TextureManager::instance().createImage("map_secret", true);
        cloud->moveTo(std::round(best.x), std::round(best.y));
        _clouds.keep(std::move(cloud));
    }
}
