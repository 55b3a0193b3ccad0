#pragma once

#include "puzzle/model/PuzzlePlayInfo.h"

// Whose voice accompanies the play.
class PuzzleVoiceInfo {
public:
    PuzzleVoiceInfo() = delete;

    static void readyGame() { personIndex = static_cast<int>(PuzzlePlayInfo::stageData->level % 4); }

    static inline int personIndex = 0;
    static inline bool existSkinVoice = false;  // the skin brings voices of its own
};
