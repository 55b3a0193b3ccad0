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

    // "complete" with the `WeeklyStageContext` that is held from now on, and names a file with stages.
    void getDisplay(int totalStars);
    void fetchAndSaveJson(const std::string& fileName);
    // "complete" with a `WeeklyStageRegisterdContext`.
    void registGame(std::shared_ptr<WeeklyStageResultContext> context, int totalStars);
    void setWeeklyNickname(int iconID, const std::string& nickname);
    void getWeeklyThisWeekNationalRank();  // both fill the held week
    void getWeeklyLastWeekNationalRank();

    // Asks the server for its time, from which the time left is counted. Who waits is called after the next answer.
    void updateServerAndLocalTime();
    void updateServerAndLocalTime(Owner& owner, std::function<void()> callback);

private:
    WeeklyStageAPI() = default;
};
