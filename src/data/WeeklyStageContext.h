#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "data/BaseLevelContext.h"
#include "data/DailyScratchContexts.h"
#include "data/GameStageType.h"
#include "data/GiftContext.h"
#include "data/WeeklyRankingContext.h"

class LevelVo;

// The week's ranking stage as the server tells it: what is played until when, and what the last week has brought. Times
// are milliseconds since the epoch.
struct WeeklyStageContext : BaseLevelContext {
    using Rankings = std::shared_ptr<const WeeklyRankingContextSet>;  // null when nothing was said of it
    using Ranges = std::optional<std::vector<WeeklyNationalRangeContext>>;

    int stageID = -1, lastStageID = -1;                   // places in the week's file; below 0 there is no stage
    std::shared_ptr<const LevelVo> levelVo, lastLevelVo;  // once the file is there
    int thisWeekWeeklyMissionID = -1;
    std::int64_t thisWeekStageEndTime = 0;       // by the server's clock
    std::int64_t serverTime = 0, localTime = 0;  // both clocks at the same moment
    bool firstFreePlay = false, dailyFreePlay = false;
    std::string weeklyGamedata;      // the name of the week's file
    bool hasGamedataUpdate = false;  // it is not the one that is held
    std::string noticeUrl, presentUrl;
    std::string maintenance;  // why the stage can't be entered; empty when it can
    std::string thisWeekStageMode{GameStageType::WEEKLY_STAGE}, lastWeekStageMode{GameStageType::WEEKLY_STAGE};
    int thisWeekGiftID = 0;
    std::string thisWeekGiftName;
    std::map<std::string, double> thisWeekScoreRate;  // "money1", "money2" and "great"
    double starLevelRate = 0;

    std::string weekNickName;
    int weekIconID = -1;  // below 0 there is none
    bool existsNationalRanking = false;

    // Last week's prizes, of the friends' ranking and of the national one.
    std::optional<GiftContext> gift;
    int lastNationalRank = -1;
    std::optional<DailyScratchPlayContext> lastNationalRankingIncentive;

    Rankings thisWeekRankings, lastWeekRankings;  // among friends
    // The best of the country, and those around the player.
    Rankings thisWeekTopNationalRankings, thisWeekNationalRankings;
    Rankings lastWeekTopNationalRankings, lastWeekNationalRankings;
    Ranges thisWeekNationalRanges, lastWeekNationalRanges;

    WeeklyStageContext& fromObject(const Json& answer);
    Json toObject() const override { return Json::object({{"this_week_stage_id", stageID}}); }

    // Last week's ranking and prizes come in one answer only.
    // Until the player has seen them, later ones take them over.
    void takeLastWeek(const WeeklyStageContext& before);
    void forgetLastWeek();

    // What an answer lacks stays as it was.
    void setThisWeekNationalRankAndRange(const Json& answer);
    void setLastWeekNationalRankAndRange(const Json& answer);
};
