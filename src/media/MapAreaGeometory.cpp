/*
 * Turns the JSON description of an area into its measures and a list of tiles, one for each
 * element of `regions` and in the same order. The area's id comes from the caller, not from the
 * file.
 */
#include "media/MapAreaGeometory.h"

MapAreaGeometory MapAreaGeometory::read(int areaId, const Json& file) {
    MapAreaGeometory area{areaId, file["width"].toInt(), file["height"].toInt(), file["overlap"].toInt(), {}};
    for (const Json& tip : file["regions"].elements()) {
        area.tipGeometories.push_back({tip["index"].toInt(), tip["x"].toInt(), tip["y"].toInt(), tip["width"].toInt(),
                                       tip["height"].toInt(), tip["color"].toUint(), tip["type"].toText()});
    }
    return area;
}
