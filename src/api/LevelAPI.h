#pragma once

#include "api/BaseAPI.h"
#include "data/LevelContext.h"
#include "data/LevelResultContext.h"

// The levels of the world map and the results of plays.
class LevelAPI : public BaseAPI {
public:
    static LevelAPI& getInstance();

    static int getAreaID(int levelId);

    // Null, with a failure reported, when there is no such level.
    std::shared_ptr<LevelContext> getLevel(int levelId);

    void gameStart(int levelId, bool isNormalStage = true);

    // Keeps a result; "complete" comes inside the call, with the best of the level.
    void registerResult(const std::shared_ptr<LevelResultContext>& result);

private:
    LevelAPI() = default;
};
