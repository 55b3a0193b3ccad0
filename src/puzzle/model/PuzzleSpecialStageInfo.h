#pragma once

#include <string>

#include "data/SpecialStageLevelContext.h"
#include "platform/data/Json.h"

// Which level of which event is played.
class PuzzleSpecialStageInfo {
public:
    PuzzleSpecialStageInfo() = delete;

    static void readyGame(const SpecialStageLevelContext* context = nullptr);
    static Json getObj();  // for the save

    static inline std::string eventID;
    static inline int courseID = 0;
    static inline int eventStartStageID = 0;
};
