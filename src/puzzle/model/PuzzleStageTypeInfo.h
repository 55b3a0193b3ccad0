/*
 * Holds the kind of the current stage as shared static state and answers questions about it by
 * comparing the type string. It starts as a normal stage; isWeekly leaves the decision to
 * GameStageType.
 */
#pragma once

#include <string>

#include "data/GameStageType.h"

// What kind of stage is played, and over which background.
class PuzzleStageTypeInfo {
public:
    PuzzleStageTypeInfo() = delete;

    static bool isNormal() { return type == GameStageType::NORMAL_STAGE; }
    static bool isWeeklyNormal() { return type == GameStageType::WEEKLY_STAGE; }
    static bool isWeeklyMoney() { return type == GameStageType::WEEKLY_STAGE_MONEY; }
    static bool isWeekly() { return GameStageType::isWeekly(type); }
    static bool isSpecial() { return type == GameStageType::SPECIAL_STAGE; }

    static inline std::string type{GameStageType::NORMAL_STAGE};
    static inline int mapId = 0;
    static inline bool extraStageMode = false;
};
