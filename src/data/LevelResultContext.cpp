#include "data/LevelResultContext.h"

Json LevelResultContext::toObject() const {
    Json items = Json::array();
    for (const ItemContext& item : useItems) items.push(item.toUseObject());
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
