/*
 * Builds the result of an event level from the level and the stars alone: level 12 falls into
 * course 2, and two stars give a score of 12000 and a cleared stage.
 */
#include "EventResult.h"

#include "api/SpecialStageAPI.h"

std::shared_ptr<LevelResultContext> eventResult(const std::string& eventID, int level, int stars) {
    constexpr int LEVELS_IN_A_COURSE = 5;
    static int plays = 0;  // two results of one moment are the same one
    const auto event = SpecialStageAPI::getInstance().getSpecialStageInfoContext(eventID);
    auto result = std::make_shared<LevelResultContext>();
    result->isSpecialStage = true;
    result->eventID = eventID;
    // An event that isn't found leaves the start stage at 0.
    result->eventStartStageId = event ? event->eventStartStageId : 0;
    result->courseID = level / LEVELS_IN_A_COURSE;
    result->levelID = level;
    result->getStar = stars;
    result->score = 4000 + 4000 * stars;
    result->status = stars > 0 ? LevelResultType::CLEAR : LevelResultType::GAMEOVER;
    // The counter stands in for a clock, so results made one after another in the same run differ
    // in time.
    result->startTime = result->endTime = ++plays;
    return result;
}
