#pragma once

#include <string_view>

// Whose ranking a board shows.
struct WeeklyRankingData {
    static constexpr int THIS_WEEK_RANKING = 0, LAST_WEEK_RANKING = 1;
};

// How the pages of the boards are called in the statistics.
struct TabId {
    static constexpr std::string_view THIS_WEEK_NORMAL_RANK = "thisWeekNormalRank",
                                      THIS_WEEK_NATIONAL_RANK = "thisWeekNationalRank",
                                      WEEKLY_SETTING = "weeklySetting", LAST_WEEK_NORMAL_RANK = "lastWeekNormalRank",
                                      LAST_WEEK_NATIONAL_RANK = "lastWeekNationalRank";
};
