#pragma once

#include <string>

#include "platform/data/Json.h"
#include "platform/drawing/Geometry.h"

// One point of the world map: a level or a checkpoint.
struct IMapContext {
    virtual ~IMapContext() = default;

    int mapID = -1;  // its place on the way, levels and checkpoints counted together
    int nextMapID = 0;
    int prevMapID = 0;
    std::string mapType;
    int areaID = 0;
    Point position;
    bool isOpened = false;

protected:
    void mapFromObject(const Json& row);
};
