#pragma once

#include <map>
#include <memory>
#include <string>

#include "data/BaseLevelContext.h"
#include "data/GameStageType.h"

class LevelVo;

// This week's stage, when it is played.
struct WeeklyStageContext : BaseLevelContext {
    int thisWeekWeeklyMissionID = -1;
    std::string thisWeekStageMode{GameStageType::WEEKLY_STAGE};
    std::map<std::string, double> thisWeekScoreRate;  // "money1", "money2" and "great"
    double starLevelRate = 0;
    std::shared_ptr<const LevelVo> levelVo;
};
