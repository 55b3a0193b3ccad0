#pragma once

#include <memory>
#include <string>

#include "data/BaseLevelContext.h"

class LevelVo;

// One level of a limited-time event, when it is played.
struct SpecialStageLevelContext : BaseLevelContext {
    std::string eventID;
    int courseID = 0;
    int eventStartStageID = 0;
    std::shared_ptr<const LevelVo> levelVo;
    bool isCleared = false;  // before this play
};
