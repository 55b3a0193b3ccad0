#pragma once

#include <memory>
#include <string>

#include "data/BaseLevelContext.h"
#include "data/SpecialStageDisplayContext.h"

class LevelVo;

// One level of a limited-time event, when it is played.
struct SpecialStageLevelContext : BaseLevelContext {
    std::string eventID;
    int courseID = 0;
    int eventStartStageID = 0;
    std::shared_ptr<const LevelVo> levelVo;
    std::shared_ptr<SpecialStageDisplayProgressContext> progressContext;  // null when the level was never played

    bool isCleared() const { return progressContext && progressContext->cleared; }
};
