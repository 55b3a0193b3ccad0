#pragma once

#include "data/BaseLevelContext.h"

// One level of the world map and what the player has reached there.
struct LevelContext : BaseLevelContext {
    int levelID = 0;
    int areaID = 0;
    int highScore = 0;
    int maxStar = 0;
    bool isCleared = false;
};
