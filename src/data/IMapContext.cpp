/*
 * Fills the part of a row that levels and checkpoints share, for the derived records to call from
 * their own reading.
 */
#include "data/IMapContext.h"

#include "data/Fields.h"
#include "platform/data/Numbers.h"

void IMapContext::mapFromObject(const Json& row) {
    mapID = fields::number(row, {"map_id"}, -1);
    nextMapID = fields::number(row, {"next_map_id"});
    prevMapID = fields::number(row, {"prev_map_id"});
    mapType = fields::text(row, {"map_type"});
    areaID = fields::number(row, {"area"});
    const std::vector<std::string> place = fields::split(fields::text(row, {"position"}));
    // "120,45" becomes a point; a text without exactly two parts gives the default one.
    position = place.size() == 2 ? Point{toNumber(place[0]), toNumber(place[1])} : Point();
}
