#include "puzzle/model/PuzzleSpecialStageInfo.h"

#include "puzzle/model/GameStateData.h"
#include "puzzle/model/PuzzleRetryInfo.h"

void PuzzleSpecialStageInfo::readyGame(const SpecialStageLevelContext* context) {
    if (context) {
        eventID = context->eventID;
        courseID = context->courseID;
        eventStartStageID = context->eventStartStageID;
    }
    if (PuzzleRetryInfo::enabled() && PuzzleRetryInfo::gameStateData->specialStageInfo.isObject()) {
        const Json& saved = PuzzleRetryInfo::gameStateData->specialStageInfo;
        eventID = saved["eventID"].toText();
        courseID = saved["courseID"].toInt();
        eventStartStageID = saved["eventStartStageID"].toInt();
    }
}

Json PuzzleSpecialStageInfo::getObj() {
    return Json::object({{"eventID", eventID}, {"courseID", courseID}, {"eventStartStageID", eventStartStageID}});
}
