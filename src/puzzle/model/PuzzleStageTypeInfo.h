#pragma once

#include <string>
#include <string_view>

// What kind of stage is played, and over which background.
class PuzzleStageTypeInfo {
public:
    PuzzleStageTypeInfo() = delete;

    static bool isNormal() { return type == "normalStage"; }
    static bool isWeeklyNormal() { return type == "weeklyStage"; }
    static bool isWeeklyMoney() { return type == "weeklyStageMoney"; }
    static bool isWeekly() { return isWeeklyByType(type); }
    static bool isSpecial() { return type == "specialStage"; }
    static bool isWeeklyByType(std::string_view type) { return type == "weeklyStage" || type == "weeklyStageMoney"; }

    static inline std::string type = "normalStage";
    static inline int mapId = 0;
};
