#pragma once

#include "puzzle/model/PuzzleOperationInfo.h"

// The first five levels, as they are taught: which color each coin has, and which chains the player traces.
class TutorialLevelData {
public:
    TutorialLevelData() = delete;

    static int getLevelColor(int level, int cell);                                        // cells run row by row
    static const PuzzleOperationInfo::Cells& getTrailXYSet(int level, int messageIndex);  // empty for a tap
};
