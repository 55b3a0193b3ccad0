/*
 * Offers the star count and the reports of a play as static functions, the reports as shared
 * pointers, so no object of the class is needed.
 */
#pragma once

#include <memory>

#include "data/LevelResultContext.h"
#include "data/WeeklyStageResultContext.h"

// What the running play reports when it ends.
class PlayResults {
public:
    PlayResults() = delete;

    static int getStarResult();

    static std::shared_ptr<LevelResultContext> normal();
    static std::shared_ptr<LevelResultContext> specialStage();
    static std::shared_ptr<WeeklyStageResultContext> weeklyStage();
    static std::shared_ptr<LevelResultContext> cancelled();
};
