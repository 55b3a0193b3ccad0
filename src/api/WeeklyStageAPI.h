#pragma once

#include <functional>
#include <memory>
#include <string>

#include "api/BaseAPI.h"
#include "data/HeldWeek.h"

// The week's ranking stage: the current week, its results and its rankings.
class WeeklyStageAPI : public BaseAPI, public HeldWeek {
public:
    static WeeklyStageAPI& getInstance();

    void getDisplay(int totalStars);  // "complete" with the `WeeklyStageContext` that is held from now on
    void fetchAndSaveJson(const std::string& fileName);  // the stages that it names
    void registGame(std::shared_ptr<WeeklyStageResultContext> context,
                    int totalStars);  // "complete" with a `WeeklyStageRegisterdContext`
    void setWeeklyNickname(int iconID, const std::string& nickname);
    void getWeeklyThisWeekNationalRank();  // both fill the held week
    void getWeeklyLastWeekNationalRank();

    // Asks the server for its time, from which the time left is counted. Who waits is called after the next answer.
    void updateServerAndLocalTime();
    void updateServerAndLocalTime(Owner& owner, std::function<void()> callback);

private:
    WeeklyStageAPI() = default;
};
