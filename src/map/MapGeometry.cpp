/*
 * Sorts the flat list of map points into areas, with a new area wherever the area id changes from
 * one point to the next. Ground data comes from a file per area and is kept for later calls.
 */
#include "map/MapGeometry.h"

#include <map>

#include "platform/data/Files.h"

MapGeometry& MapGeometry::instance() {
    static MapGeometry geometry;
    return geometry;
}

const MapAreaGeometory& MapGeometry::groundOf(int areaId) {
    static std::map<int, MapAreaGeometory> grounds;
    const auto [ground, isNew] = grounds.try_emplace(areaId);
    if (isNew) {
        const auto text = Files::builtIn().read("world/Map" + std::to_string(areaId) + ".json");
        ground->second = MapAreaGeometory::read(areaId, Json::parse(text.value_or("")).value_or(Json()));
    }
    return ground->second;
}

void MapGeometry::create(const std::vector<std::shared_ptr<IMapContext>>& points) {
    areaGeometories.clear();
    int area = -1;
    for (const auto& point : points) {
        if (point->areaID != area) {
            area = point->areaID;
            // The ground is chosen by the position of the area in the list, not by its areaID: the
            // first gets 0, the next 1.
            areaGeometories.push_back({groundOf(static_cast<int>(areaGeometories.size())), {}});
        }
        areaGeometories.back().cells.push_back({point->areaID, point->mapID, point->mapType, point->position, point});
    }
}
