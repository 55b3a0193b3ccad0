#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "data/IContext.h"
#include "data/ItemContext.h"

// The result of one play of the weekly stage.
struct WeeklyStageResultContext : IContext {
    std::string weekStageMode;
    int weeklyMissionID = -1;
    std::int64_t startTime = 0;  // milliseconds since the epoch
    std::int64_t endTime = -1;
    int time = 0;   // hundredths of a second
    int score = 0;  // without any bonus
    std::string status;
    std::vector<ItemContext> useItems;
    std::map<std::string, int> useCoins;  // bills, double bills and persons erased; only where money is counted
    std::map<std::string, double> thisWeekScoreRate;
    double starLevelRate = 0;

    WeeklyStageResultContext& fromObject(const Json& object);
    Json toObject() const override;  // as the server is told
};
