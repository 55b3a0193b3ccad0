#pragma once

#include <memory>

#include "data/LevelResultContext.h"
#include "data/WeeklyStageResultContext.h"

// What the running play reports when it ends.
namespace playReport {

int getStarResult();

std::shared_ptr<LevelResultContext> normal();
std::shared_ptr<LevelResultContext> specialStage();
std::shared_ptr<WeeklyStageResultContext> weeklyStage();
std::shared_ptr<LevelResultContext> cancelled();

}  // namespace playReport
