/*
 * Books a finished play into the local tables and hands back the best values of its level.
 * keepResult reads the old record of the level first, and everything after is measured against it:
 * stars gained, new best, cleared flag. Used items, the furthest level and the total score follow.
 * Param::extraStageMode decides which columns are touched, so it must still be the mode in which
 * the play took place.
 */
#include "data/LocalResult.h"

#include <algorithm>

#include "data/ItemType.h"
#include "data/MapPoints.h"
#include "data/Param.h"
#include "data/PlayerProgress.h"
#include "data/SelfStatus.h"
#include "data/TrackerUtil.h"
#include "data/tables/Item.h"
#include "data/tables/Level.h"
#include "data/tables/Status.h"

namespace {

void addStars(LevelResultContext& result, int best) {
    SelfStatus& self = SelfStatus::getInstance();
    // Taken before the totals change, because the rise is found by comparing the level before and
    // after.
    const int before = self.fetch().starLevel;
    // Only the stars beyond the old best count: with a best of 1 and 3 stars now, the gain is 2. A
    // worse play, or a best that is already 3, leaves the totals alone.
    if (best < Param::MOST_STARS && result.getStar >= best) {
        const UserContext user = self.getContext();
        const int gain = result.getStar - best;
        self.setTotalStarsToLocal(user.totalStars + gain);
        const int ofMode = Param::extraStageMode ? user.extraTotalStars : user.normalTotalStars;
        self.setOnesideStageTotalStarsToLocal(Param::extraStageMode, ofMode + gain);
    }
    result.isStarLevelUp = self.getStarLevel() > before;
    if (result.isStarLevelUp) TrackerUtil::sendStarLevelUpEvent(self.getStarLevel());
}

void keepBest(const LevelResultContext& result, const LevelRegisterdContext& best, bool wasCleared) {
    const std::string mode = Param::extraStageMode ? "extra_" : "";
    // In the hard mode the columns become extra_max_star and so on. A level once cleared stays
    // cleared after a lost play.
    Json::Members row{
        {mode + "max_star", best.maxStar}, {mode + "cleared", wasCleared || result.isCleared() ? 1 : 0}, {"synced", 1}};
    // A lost play leaves the stored high score as it is.
    if (result.isCleared()) row.emplace_back(mode + "high_score", best.highScore);
    Level().update({{"level_id", result.levelID}}, row);
}

void takeOffUsedItems(const LevelResultContext& result) {
    // One free item, or an item on trial, spares the whole list and not just itself.
    if (result.tryItem > 0 || std::ranges::any_of(result.useItems, &ItemContext::freeUse)) return;
    for (const ItemContext& used : result.useItems) {
        if (Item::getCtx(used.id).itemType != ItemType::SPECIAL) {
            Item::addCount(used.id, -static_cast<int>(used.useCount));
        }
    }
}

void keepFurthestLevel(int levelID) {
    PlayerProgress progress;
    const std::string& memid = SelfStatus::getInstance().memid();
    if (!Param::extraStageMode) {
        if (progress.getNormalCleardLevel() < levelID) {
            Status().update({{"memid", memid}}, {{"cleared_stage", levelID}});
        }
        return;
    }
    const int area = MapPoints::getAreaID(levelID);
    const std::vector<int> cleared = progress.getExtraClearedLevelInfo();
    const auto place = static_cast<std::size_t>(area);
    // A list too short for the area means that nothing is noted there yet, so the level is
    // written.
    if (place < cleared.size() && cleared[place] >= levelID) return;
    Status().update({{"memid", memid}}, {{"extra_cleared_stage", levelID}});
    progress.setExtraClearedLevelIDOfArea(levelID, area);
}

}  // namespace

LevelRegisterdContext keepResult(LevelResultContext& result) {
    const auto level = Level::getCtx(result.levelID);
    // A level without a record counts as one with the defaults of LevelContext.
    const LevelContext old = level ? *level : LevelContext();
    addStars(result, old.maxStar);  // against the old best

    LevelRegisterdContext best;
    best.levelID = result.levelID;
    best.highScore = std::max(old.highScore, result.score);
    best.maxStar = std::max(old.maxStar, result.getStar);
    keepBest(result, best, old.isCleared);
    takeOffUsedItems(result);
    if (result.isCleared()) keepFurthestLevel(result.levelID);
    SelfStatus::getInstance().addTotalScoreToLocal(result.score);
    return best;
}
