/*
 * Reads and writes the state of an area's hard mode, with its flags kept as the numbers 1 and 0.
 */
#include "data/ExtraStageInfoContext.h"

#include "data/Fields.h"

ExtraStageInfoContext& ExtraStageInfoContext::fromObject(const Json& row) {
    // The fallback is −1 because 0 is a real area, the first one.
    areaID = fields::number(row, {"area_id"}, -1);
    necessityStars = fields::number(row, {"necessity_stars"}, -1);
    // Nothing but 1 counts as true: a 2 is read as false and would be written back as 0.
    existence = fields::number(row, {"existence"}) == 1;
    openable = fields::number(row, {"openable"}) == 1;
    existenceAnnounceStatus = fields::number(row, {"existence_announce_status"});
    openableAnnounceStatus = fields::number(row, {"openable_announce_status"});
    return *this;
}

Json ExtraStageInfoContext::toObject() const {
    return Json::object({{"area_id", areaID},
                         {"necessity_stars", necessityStars},
                         {"existence", existence ? 1 : 0},
                         {"existence_announce_status", existenceAnnounceStatus},
                         {"openable", openable ? 1 : 0},
                         {"openable_announce_status", openableAnnounceStatus}});
}
