/*
 * Converts the description of an event between JSON and its record. toObject() starts from what
 * toUpdatebject() gives and adds the id and the played flag, so a new descriptive field needs
 * adding only in the latter and in fromObject().
 */
#include "data/SpecialStageInfoContext.h"

#include "data/Fields.h"

SpecialStageInfoContext& SpecialStageInfoContext::fromObject(const Json& object) {
    eventID = fields::text(object, {"event_id"});
    eventStatus = fields::text(object, {"event_status"});
    eventTicker = fields::text(object, {"event_ticker"});
    eventURL = fields::text(object, {"event_url"});
    eventTitle = fields::text(object, {"event_title"});
    eventDescription = fields::text(object, {"event_desc"});
    eventStartTime = fields::time(object, {"event_start_time"});
    eventEndTime = fields::time(object, {"event_end_time"});
    eventStartStageId = fields::number(object, {"event_start_stage_id"});
    // Only 1 counts as played; any other number reads as false and is written back as 0.
    isPlayed = fields::number(object, {"played_flg"}) == 1;
    return *this;
}

Json SpecialStageInfoContext::toObject() const {
    Json object = toUpdatebject();
    object.set("event_id", eventID);
    object.set("played_flg", isPlayed ? 1 : 0);
    return object;
}

Json SpecialStageInfoContext::toUpdatebject() const {
    // Id and played flag are left out, so that an update made from this object carries no value
    // for either.
    return Json::object({{"event_status", eventStatus},
                         {"event_ticker", eventTicker},
                         {"event_url", eventURL},
                         {"event_title", eventTitle},
                         {"event_desc", eventDescription},
                         {"event_start_time", eventStartTime},
                         {"event_end_time", eventEndTime},
                         {"event_start_stage_id", eventStartStageId}});
}
