#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "data/CoreConfig.h"
#include "data/ItemContext.h"
#include "data/LevelContext.h"

// What the player has reached and owns, behind all the APIs. It lasts as long as the program runs.
struct LocalTables {
    static LocalTables& instance();

    std::map<int, LevelContext> levels;  // those that were played
    std::map<int, ItemContext> items;    // those that were ever owned

    int clearedStage = 0;
    int latestStageFailed = 0;  // failures in a row of the level after it
    int tryItem = 0;            // the item on trial in the next play
    std::int64_t totalScore = 0;
    int totalStars = 0;

    int life = CoreConfig::MAX_LIFE;
    int tempUsedLife = 0;               // at stake while a lost play may still be continued
    std::int64_t tempUsedLifeTime = 0;  // milliseconds since the epoch

    int onetimeItemId = 0;
    std::string gameData;  // the file of the stages that were downloaded last
};
