#include "api/LevelAPI.h"

#include <algorithm>

#include "data/LevelRegisterdContext.h"
#include "data/LocalTables.h"

namespace {

constexpr int MOST_STARS = 3;
const std::string NO_SUCH_ROW = "111";

void takeOffUsedItems(const LevelResultContext& result) {
    const bool isFree = result.tryItem > 0 || std::ranges::any_of(result.useItems, &ItemContext::freeUse);
    if (isFree) return;
    for (const ItemContext& used : result.useItems) {
        const auto owned = LocalTables::instance().items.find(used.id);
        if (owned == LocalTables::instance().items.end() || owned->second.itemType == "special") continue;
        owned->second.totalCount -= std::min(owned->second.totalCount, used.useCount);
    }
}

}  // namespace

LevelAPI& LevelAPI::getInstance() {
    static LevelAPI api;
    return api;
}

int LevelAPI::getAreaID(int levelId) {
    return CoreConfig::areaOfLevel(levelId);
}

std::shared_ptr<LevelContext> LevelAPI::getLevel(int levelId) {
    if (levelId < 0 || levelId > CoreConfig::MAX_MAP_ID) {
        _reportError(NO_SUCH_ROW);
        return nullptr;
    }
    const auto row = LocalTables::instance().levels.find(levelId);
    auto level = std::make_shared<LevelContext>(row == LocalTables::instance().levels.end() ? LevelContext() : row->second);
    level->levelID = levelId;
    level->areaID = level->backgroundID = getAreaID(levelId);
    return level;
}

void LevelAPI::gameStart(int, bool) {
    _reportComplete();
}

void LevelAPI::registerResult(const std::shared_ptr<LevelResultContext>& result) {
    LocalTables& tables = LocalTables::instance();
    LevelContext& level = tables.levels[result->levelID];
    if (level.maxStar < MOST_STARS) tables.totalStars += std::max(0, result->getStar - level.maxStar);
    level.maxStar = std::max(level.maxStar, result->getStar);
    level.isCleared |= result->isCleared();

    auto registered = std::make_shared<LevelRegisterdContext>();
    registered->levelID = result->levelID;
    registered->maxStar = level.maxStar;
    registered->highScore = std::max(level.highScore, result->score);

    takeOffUsedItems(*result);
    if (result->isCleared()) {
        level.highScore = registered->highScore;
        tables.clearedStage = std::max(tables.clearedStage, result->levelID);
    }
    tables.totalScore += result->score;
    _reportComplete(registered);
}
