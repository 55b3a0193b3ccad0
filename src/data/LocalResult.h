#pragma once

#include "data/LevelRegisterdContext.h"
#include "data/LevelResultContext.h"

// Keeps what a play of a map level has brought, and gives the best
// of the level. Notes in the result whether the star level rose.
LevelRegisterdContext keepResult(LevelResultContext& result);
