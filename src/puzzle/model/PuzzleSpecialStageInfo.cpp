/*
 * Converts the event data of a play to and from JSON, with the same three keys in both directions.
 */
#include "puzzle/model/PuzzleSpecialStageInfo.h"

PuzzleSpecialStageInfo PuzzleSpecialStageInfo::fromObj(const Json& object) {
    return {.eventID = object["eventID"].toText(),
            .courseID = object["courseID"].toInt(),
            .eventStartStageID = object["eventStartStageID"].toInt()};
}

Json PuzzleSpecialStageInfo::getObj() const {
    return Json::object({{"eventID", eventID}, {"courseID", courseID}, {"eventStartStageID", eventStartStageID}});
}
