/*
 * Turns the result of one play into JSON and back, with one key for each value that is carried.
 * Reading starts from an object that may lack keys and gives several fields their own fallback.
 * Writing builds the form that is sent, in which an event or a trial item that isn't there becomes
 * null. The mode and star level flags of the context pass through neither direction, so whoever
 * needs them sets them on the object.
 */
#include "data/LevelResultContext.h"

#include "data/Fields.h"
#include "data/Param.h"
#include "platform/flow/Clock.h"

LevelResultContext& LevelResultContext::fromObject(const Json& object) {
    continueCount = fields::number(object, {"continue_count"}, -1);
    getStar = fields::count(object, {"get_star"}, Param::MOST_STARS);
    levelID = fields::number(object, {"stage"}, -1);
    area = fields::number(object, {"area"});
    eventID = fields::text(object, {"event_id"});
    courseID = fields::number(object, {"course_id"});
    requestRanking = fields::flag(object, {"request_ranking"});
    score = fields::number(object, {"score"});
    // A missing start time falls back to the present moment, whereas a missing end time becomes
    // -1.
    startTime = fields::time(object, {"start_time"}, Clock::instance().sinceEpoch());
    endTime = fields::time(object, {"end_time"}, -1);
    status = fields::text(object, {"status"});
    // Items are appended to what the list already holds, so reading twice into one object would
    // list them twice.
    for (const Json& item : object["use_items"].elements()) useItems.push_back(ItemContext().fromObject(item));
    tryItem = fields::number(object, {"try_item"}, -1);
    return *this;
}

Json LevelResultContext::toObject() const {
    Json items = Json::array();
    for (const ItemContext& item : useItems) items.push(item.toUseObject());
    // The level goes out as a string, while the area and the other ids with a number stay numbers.
    return Json::object({{"stage", std::to_string(levelID)},
                         {"area", area},
                         {"event_id", eventID.empty() ? Json() : Json(eventID)},
                         {"course_id", courseID},
                         {"start_time", startTime},
                         {"end_time", endTime},
                         {"score", score},
                         {"get_star", getStar},
                         {"status", status},
                         {"continue_count", continueCount},
                         {"request_ranking", requestRanking},
                         {"use_items", items},
                         {"try_item", tryItem > 0 ? Json(tryItem) : Json()}});
}
