/*
 * Reads a level with the player's results and finds its neighbours in the level table. One set of
 * fields follows the mode that is on while reading; two more hold the normal and the extra results
 * side by side. Switching the mode later doesn't change a record, so it has to be read again.
 */
#include "data/LevelContext.h"

#include "data/Fields.h"
#include "data/Param.h"
#include "data/tables/Level.h"

LevelContext& LevelContext::fromObject(const Json& row) {
    levelID = fields::number(row, {"level_id", "stage", "stage_id"});
    nextLevelID = fields::number(row, {"next_level_id"});
    prevLevelID = fields::number(row, {"prev_level_id"});
    color = fields::number(row, {"color"});
    mapFromObject(row);

    // What a server says has no keys of the hard mode: then the normal ones count in both.
    const auto key = [&row](std::string_view extra, std::string_view normal) {
        // In the extra mode, a row with "extra_high_score" uses that, and one with only
        // "high_score" falls back to it. Each key is decided on its own.
        return Param::extraStageMode && row.contains(extra) ? extra : normal;
    };
    highScore = fields::number(row, {key("extra_high_score", "high_score")});
    maxStar = fields::count(row, {key("extra_max_star", "max_star"), "stars"}, Param::MOST_STARS);
    isCleared = fields::flag(row, {key("extra_cleared", "cleared")});
    isOpened = fields::flag(row, {key("extra_opened", "opened")});

    stageModeDataFromObject(row);
    isSynced = fields::flag(row, {"synced"});
    // The area is set by `mapFromObject`, so this must come after it.
    backgroundID = areaID;
    return *this;
}

// Leaves `highScore`, `maxStar` and the other fields of the current mode alone. A key that is
// missing resets its field to 0 or false.
LevelContext& LevelContext::stageModeDataFromObject(const Json& row) {
    normalHighScore = fields::number(row, {"high_score"});
    normalMaxStar = fields::count(row, {"max_star"}, Param::MOST_STARS);
    isNormalCleared = fields::flag(row, {"cleared"});
    isNormalOpened = fields::flag(row, {"opened"});
    extraHighScore = fields::number(row, {"extra_high_score"});
    extraMaxStar = fields::count(row, {"extra_max_star"}, Param::MOST_STARS);
    isExtraCleared = fields::flag(row, {"extra_cleared"});
    isExtraOpened = fields::flag(row, {"extra_opened"});
    return *this;
}

Json LevelContext::toObject() const {
    return Json::object(
        {{"stage", levelID}, {"high_score", highScore}, {"max_star", maxStar}, {"cleared", isCleared}, {"status", ""}});
}

std::shared_ptr<LevelContext> LevelContext::nextLevel() const {
    // Neighbours are kept as ids and looked up at each call, so levels don't own one another.
    return Level::getCtx(nextLevelID);
}

std::shared_ptr<LevelContext> LevelContext::prevLevel() const {
    return Level::getCtx(prevLevelID);
}
