#pragma once

#include <map>
#include <string>

#include "platform/data/Json.h"

// What a play of the weekly stage reports besides its score.
class PuzzleWeeklyStageInfo {
public:
    static PuzzleWeeklyStageInfo play;  // the running one

    static PuzzleWeeklyStageInfo fromObj(const Json& object);  // of a save
    Json getObj() const;
    void update(unsigned mode);  // a piece was erased where money is counted

    std::map<std::string, double> thisWeekScoreRate;                                  // "money1", "money2" and "great"
    std::map<std::string, int> useCoins{{"money1", 0}, {"money2", 0}, {"great", 0}};  // bills, double bills and persons
    int weeklyMissionID = 0;
    double starLevelRate = 0;
};

inline PuzzleWeeklyStageInfo PuzzleWeeklyStageInfo::play;
