#pragma once

#include <string>

#include "platform/data/Json.h"

// Which level of which event is played.
class PuzzleSpecialStageInfo {
public:
    static PuzzleSpecialStageInfo play;  // the running one

    static PuzzleSpecialStageInfo fromObj(const Json& object);  // of a save
    Json getObj() const;

    std::string eventID;
    int courseID = 0;
    int eventStartStageID = 0;
};

inline PuzzleSpecialStageInfo PuzzleSpecialStageInfo::play;
