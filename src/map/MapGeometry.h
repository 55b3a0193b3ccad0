#pragma once

#include <memory>
#include <vector>

#include "data/IMapContext.h"
#include "media/MapAreaGeometory.h"

// A level or a checkpoint, as it was when the map was last read.
struct MapCellGeometory {
    int areaId = 0, mapId = 0;
    std::string mapType;
    Point position;
    std::shared_ptr<IMapContext> initContext;
};

// The world: the ground of each area, and the cells on it in the order of the way.
class MapGeometry {
public:
    struct Area {
        MapAreaGeometory ground;
        std::vector<MapCellGeometory> cells;
    };

    static MapGeometry& instance();

    void create(const std::vector<std::shared_ptr<IMapContext>>& points);  // all of them, in order
    int areaCount() const { return static_cast<int>(areaGeometories.size()); }

    std::vector<Area> areaGeometories;

private:
    MapGeometry() = default;
    static const MapAreaGeometory& groundOf(int areaId);  // read once
};
