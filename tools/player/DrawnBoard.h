#pragma once

#include <string_view>

#include "puzzle/model/LevelVo.h"

// Puts a drawn board into a stage, as a save has it. Cells look as in the drawings of the stages, with the color of the
// piece before them; a color alone is a coin.
void drawBoard(std::string_view rows, LevelVo& stage);
