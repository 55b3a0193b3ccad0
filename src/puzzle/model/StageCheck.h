#pragma once

#include "puzzle/model/LevelVo.h"

// What comes from files is checked before a board is built of it.
class StageCheck {
public:
    StageCheck() = delete;

    static bool hasSoundSize(const LevelVo& stage);  // its board, its limits, and the number of its colors
    static void dropWrongCovers(LevelVo& stage);
    static bool isSoundSave(const LevelVo& stage);  // nothing in it is wrong, colors and conditions included
    static int count(const Json& value);  // of a save, kept small enough for a play that goes on counting from it
};
