#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "platform/flow/Command.h"
#include "ui/OnResult.h"

class WindowManager;
struct WeeklyStageResultContext;

// The ways through the windows of the week's ranking stage: in from the map, and out again after a play. Each gives a
// command for the caller's list, or with `execute` starts it at once. Their results are silent once who asked has gone.
class WeeklyApiUtil {
public:
    WeeklyApiUtil() = delete;

    static CommandPtr openWeeklyStage(WindowManager& windows, bool execute = true);

    // Tells the server, and the player what has come of it. The map's banners and footer are there again at its end.
    static CommandPtr sendWeeklyStageResult(std::shared_ptr<WeeklyStageResultContext> result, WindowManager& windows,
                                            bool execute = true);

    // As the player stands in the national ranking. The function hears of nothing but success.
    static CommandPtr setNickNameUtil(WindowManager& windows, int iconID, const std::string& nickname,
                                      OnResult onSuccess = {}, bool execute = true);

    // Brings it into the held week; false once the player gives up.
    static CommandPtr getNationalRankingUtil(WindowManager& windows, int rankingWeek, OnResult onResult = {},
                                             bool execute = true);

    // The week has ended while its windows were open: they give way to a word about it, and then to the next week.
    static void openNextWeek(WindowManager& windows);

    static void shareMyNationalRank(WindowManager& windows, int rankingWeek, double score, int nationalRank);

    static std::string getWeekName(int rankingWeek);
    static bool checkEmptyString(std::string_view text);  // also true when nothing in it can be seen
};
