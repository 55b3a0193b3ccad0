#pragma once

#include <map>
#include <string>

#include "data/WeeklyStageContext.h"
#include "platform/data/Json.h"

// What a play of the weekly stage reports besides its score.
class PuzzleWeeklyStageInfo {
public:
    PuzzleWeeklyStageInfo() = delete;

    static void readyGame(const WeeklyStageContext* context = nullptr);
    static void update(unsigned mode);  // a piece was erased where money is counted
    static std::map<std::string, int> getUseCoins();
    static Json getObj();  // for the save

    static inline std::map<std::string, double> thisWeekScoreRate;  // "money1", "money2" and "great"
    static inline int weeklyMissionID = 0;
    static inline double starLevelRate = 0;

private:
    static inline int _bills = 0, _doubleBills = 0, _persons = 0;
};
