#pragma once

#include <memory>

#include "data/BaseLevelContext.h"
#include "data/IMapContext.h"

// One level of the world map and what the player has reached there, in the mode that the map was in when it was read.
struct LevelContext : BaseLevelContext, IMapContext {
    int levelID = 0;
    int nextLevelID = 0;
    int prevLevelID = 0;
    int color = 0;
    int highScore = 0;
    int maxStar = 0;
    bool isCleared = false;
    bool isSynced = false;

    // The same in both modes, whatever the map was in.
    int normalHighScore = 0, normalMaxStar = 0;
    bool isNormalCleared = false, isNormalOpened = false;
    int extraHighScore = 0, extraMaxStar = 0;
    bool isExtraCleared = false, isExtraOpened = false;

    LevelContext& fromObject(const Json& row);
    LevelContext& stageModeDataFromObject(const Json& row);  // only what doesn't depend on the mode
    Json toObject() const override;

    std::shared_ptr<LevelContext> nextLevel() const;  // null behind the last one
    std::shared_ptr<LevelContext> prevLevel() const;
};
