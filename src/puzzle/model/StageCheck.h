#pragma once

#include "puzzle/model/LevelVo.h"

// What comes from files is checked before a board is built of it.
class StageCheck {
public:
    StageCheck() = delete;

    static bool hasSoundSize(const LevelVo& stage);  // its board, and the number of its colours
    static void dropWrongCovers(LevelVo& stage);
    static bool isSoundSave(const LevelVo& stage);   // nothing in it is wrong, colours and conditions included
};
