/*
 * Makes up a cleared result for the week that is held, or for an empty context when there is none.
 */
#include "WeeklyResult.h"

#include "data/HeldWeek.h"
#include "data/LevelResultType.h"
#include "platform/flow/Clock.h"

std::shared_ptr<WeeklyStageResultContext> weeklyResult(int value) {
    static int plays = 0;
    const WeeklyStageContext week = HeldWeek::getStageContext() ? *HeldWeek::getStageContext() : WeeklyStageContext();
    auto result = std::make_shared<WeeklyStageResultContext>();
    result->weekStageMode = week.thisWeekStageMode;
    result->weeklyMissionID = week.thisWeekWeeklyMissionID;
    // The counter lasts between calls, so two results made while the clock stands still differ in
    // their start.
    result->startTime = Clock::instance().sinceEpoch() + ++plays;
    result->endTime = result->startTime + 30'000;
    result->time = result->score = value;
    result->status = LevelResultType::CLEAR;
    return result;
}
