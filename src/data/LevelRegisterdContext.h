#pragma once

#include "data/IContext.h"

// The best of a level once a play has been registered.
struct LevelRegisterdContext : IContext {
    int levelID = 0;
    int highScore = 0;
    int maxStar = 0;
};
