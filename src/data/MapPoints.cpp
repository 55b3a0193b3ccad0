/*
 * Answers where levels and checkpoints lie on the map and how far its areas have come. The bounds
 * of an area follow from the table of last level ids in CoreConfig, while stars and cleared or
 * opened states are read from the level table at each call. Invalid areas give -1 or false.
 */
#include "data/MapPoints.h"

#include <algorithm>

#include "data/PlayerProgress.h"
#include "data/tables/CheckPoint.h"
#include "data/tables/Level.h"

namespace {

// The pointer to a member picks which stars are summed, so both modes share one loop. Levels
// outside the valid areas are skipped, which also keeps the index within the array.
MapPoints::AreaStars sumUp(int LevelContext::* stars) {
    MapPoints::AreaStars sums{};
    for (const auto& level : Level::fetch()) {
        if (MapPoints::getIsValidAreaID(level->areaID)) {
            sums[static_cast<std::size_t>(level->areaID)] += (*level).*stars;
        }
    }
    return sums;
}

}  // namespace

int MapPoints::getFirstLevelIDOfArea(int areaID) {
    if (!getIsValidAreaID(areaID)) return -1;
    // Areas follow each other without a gap: if area 0 ends with level 14, area 1 begins with 15.
    return areaID == 0 ? 0 : getLastLevelIDOfArea(areaID - 1) + 1;
}

int MapPoints::getLastLevelIDOfArea(int areaID) {
    return getIsValidAreaID(areaID) ? CoreConfig::AREA_LEVEL_ID[static_cast<std::size_t>(areaID)] : -1;
}

std::vector<std::shared_ptr<IMapContext>> MapPoints::getMapAllList() {
    std::vector<std::shared_ptr<IMapContext>> points;
    std::ranges::copy(Level::fetch(), std::back_inserter(points));
    std::ranges::copy(CheckPoint::fetch(), std::back_inserter(points));
    std::ranges::sort(points, {}, [](const auto& point) { return point->mapID; });
    return points;
}

std::shared_ptr<IMapContext> MapPoints::getFromMapID(int mapID) {
    // Levels are searched first, and checkpoints only when no level has this map id.
    if (const Json level = Level().findone({{"map_id", mapID}}); !level.isNull()) {
        return Level::getCtx(level["level_id"].toInt());
    }
    const Json checkPoint = CheckPoint().findone({{"map_id", mapID}});
    return checkPoint.isNull() ? nullptr : CheckPoint::getCtx(checkPoint["checkpoint_id"].toInt());
}

int MapPoints::mapIDOfLevel(int levelID) {
    const auto level = Level::getCtx(levelID);
    return level ? level->mapID : -1;
}

MapPoints::AreaStars MapPoints::getAllNormalAreaStarsNum() {
    return sumUp(&LevelContext::normalMaxStar);
}

MapPoints::AreaStars MapPoints::getAllExtraAreaStarsNum() {
    return sumUp(&LevelContext::extraMaxStar);
}

bool MapPoints::isNormalAreaCleared(int areaID) {
    // The order of the tests keeps an invalid area, whose last level would be -1, from being
    // looked up.
    return getIsValidAreaID(areaID) && PlayerProgress().getNormalCleardLevel() >= getLastLevelIDOfArea(areaID) &&
           Level::getCtx(getLastLevelIDOfArea(areaID))->isNormalCleared;
}

bool MapPoints::isNormalAreaOpened(int areaID) {
    if (!getIsValidAreaID(areaID)) return false;
    for (const auto& level : Level::fetch(getFirstLevelIDOfArea(areaID), getAreaStageLength(areaID))) {
        if (level->isNormalOpened) return true;
    }
    // Without an opened level of its own, the area opens once the level before it is cleared. Area
    // 0 has none before it, so 0 - 1 is raised to 0 and level 0 itself is asked.
    const auto before = Level::getCtx(std::max(getFirstLevelIDOfArea(areaID) - 1, 0));
    return before && before->isNormalCleared;
}
