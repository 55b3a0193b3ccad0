#pragma once

#include <memory>
#include <vector>

#include "data/WeeklyStageContext.h"
#include "data/WeeklyStageResultContext.h"

// The current week, as the server last told it, and the stages of its file. They are kept in memory only.
class HeldWeek {
public:
    using Levels = std::vector<std::shared_ptr<const LevelVo>>;

    static const std::shared_ptr<WeeklyStageContext>& getStageContext() { return _week; }  // null at first
    static void setStageContext(std::shared_ptr<WeeklyStageContext> week);
    static void setLevelVoSet(std::string fileName, Levels levels);
    static bool hasLevelVoSet(const std::string& fileName) { return _fileName == fileName; }
    // The file of the week didn't bring it.
    static bool isStageMissing() { return _week && _week->stageID >= 0 && !_week->levelVo; }

    static void setThisWeekNationalRankAndRange(const Json& answer);
    static void setLastWeekNationalRankAndRange(const Json& answer);
    static bool isOpenNationalRanking() { return _week && _week->existsNationalRanking; }
    // The player has no name there yet.
    static bool isInvalidWeeklyUser() { return isOpenNationalRanking() && _week->weekIconID < 0; }
    static bool isMyRanking(const WeeklyRankingContext& row);

    static std::int64_t getWeeklyPeriodTime();  // milliseconds that are left; below 0 once the week is over

    // What money that was erased adds to a score, and what the player's star level adds to both.
    static int getBonusScore(const WeeklyStageResultContext& result);
    static int getStarLevelBonusScore(int normalAndBonusScore, const WeeklyStageResultContext& result);
    static int getTotalScore(const WeeklyStageResultContext& result);  // all three
    static int getMoneyUpScore(int resultScore, double scoreRatio);    // what the item for more money has added

private:
    static void link();

    static inline std::shared_ptr<WeeklyStageContext> _week;
    static inline Levels _levels;
    static inline std::string _fileName;  // that they came from
};
