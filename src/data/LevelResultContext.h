#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "data/IContext.h"
#include "data/ItemContext.h"
#include "data/LevelResultType.h"

// The result of one play of a map level or a special stage. Times are milliseconds since the epoch.
struct LevelResultContext : IContext {
    int continueCount = 0;
    int getStar = 0;
    int levelID = 0;
    int area = 0;
    std::string eventID;
    int courseID = 0;
    int eventStartStageId = 0;
    bool requestRanking = true;
    int score = 0;
    std::int64_t startTime = 0;
    std::int64_t endTime = 0;
    std::string status;
    std::vector<ItemContext> useItems;
    int tryItem = 0;
    bool isFirstCleared = false;
    bool isExtraStageMode = false;
    bool isSpecialStage = false;
    bool isStarLevelUp = false;

    LevelResultContext& fromObject(const Json& object);
    bool isCleared() const { return status == LevelResultType::CLEAR; }

    Json toObject() const override;  // as the server is told
};
