#pragma once

#include <string>
#include <vector>

#include "platform/data/Json.h"

// The kinds of tiles. Only a flat one is drawn in another way than from its own picture.
struct MapTipType {
    static constexpr std::string_view FLAT = "flat", BACKGROUND = "background", COMPLEX = "complex";
};

// One tile of the ground, in the pixels of its area.
struct MapTipGeometory {
    int tipIndex = 0;  // names its picture
    int x = 0, y = 0, width = 0, height = 0;
    unsigned color = 0;
    std::string type{MapTipType::COMPLEX};
};

// The ground of one area of the map, cut into tiles.
struct MapAreaGeometory {
    int areaId = 0;
    int width = 0, height = 0;
    int overlap = 0;
    std::vector<MapTipGeometory> tipGeometories;

    static MapAreaGeometory read(int areaId, const Json& file);
};
