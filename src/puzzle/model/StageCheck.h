#pragma once

#include "puzzle/model/LevelVo.h"

// What comes from files is checked before a board is built of it.
namespace stageCheck {

bool hasSoundSize(const LevelVo& stage);  // its board, its limits, and the number of its colors
void dropWrongCovers(LevelVo& stage);
bool allowsChain(const LevelVo& stage);  // three open cells lie together when its play begins
bool isSoundSave(const LevelVo& stage);  // nothing in it is wrong, colors and conditions included
int count(const Json& value);            // of a save, kept small enough for a play that goes on counting from it

}  // namespace stageCheck
