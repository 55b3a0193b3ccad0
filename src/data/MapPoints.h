#pragma once

#include <array>
#include <memory>
#include <vector>

#include "data/CoreConfig.h"
#include "data/LevelContext.h"
#include "data/LevelResultContext.h"

// The levels and checkpoints of the world map, and how they lie in its areas.
class MapPoints {
public:
    static constexpr bool getIsValidAreaID(int areaID) { return areaID >= 0 && areaID < CoreConfig::AREA_NUM; }
    static int getFirstLevelIDOfArea(int areaID);  // −1 for an invalid area
    static int getLastLevelIDOfArea(int areaID);
    static int getAreaStageLength(int areaID) {
        return getLastLevelIDOfArea(areaID) - getFirstLevelIDOfArea(areaID) + 1;
    }
    static int getAreaID(int levelID) { return CoreConfig::areaOfLevel(levelID); }
    static bool getIsLastLevelOfArea(const LevelContext& level) {
        return level.levelID == getLastLevelIDOfArea(level.areaID);
    }
    static bool endsHarderArea(const LevelResultContext& result) {  // which brings a present
        return result.isCleared() && result.isExtraStageMode &&
               result.levelID == getLastLevelIDOfArea(getAreaID(result.levelID));
    }

    static std::vector<std::shared_ptr<IMapContext>> getMapAllList();  // in the order of the way
    static std::shared_ptr<IMapContext> getFromMapID(int mapID);       // null when there is none
    static int mapIDOfLevel(int levelID);                              // −1 when there is no such level

    using AreaStars = std::array<int, CoreConfig::AREA_NUM>;
    static AreaStars getAllNormalAreaStarsNum();
    static AreaStars getAllExtraAreaStarsNum();

    static bool isNormalAreaCleared(int areaID);
    static bool isNormalAreaOpened(int areaID);
};
