/*
 * Turns each request about the weekly stage into a job for _start, and keeps the two clock
 * readings of the held week. Server time and local time are stored together in one answer, so that
 * later code can count on from the server's time by the local clock.
 */
#include "api/WeeklyStageAPI.h"

#include "net/ServerTime.h"
#include "net/jobs/WeeklyJobs.h"
#include "platform/flow/Clock.h"

WeeklyStageAPI& WeeklyStageAPI::getInstance() {
    static WeeklyStageAPI api;
    return api;
}

void WeeklyStageAPI::getDisplay(int totalStars) {
    _start(make<WeeklyDisplayAPIJob>(totalStars));
}

void WeeklyStageAPI::fetchAndSaveJson(const std::string& fileName) {
    _start(make<FetchWeeklyStageJsonAPIJob>(fileName));
}

void WeeklyStageAPI::registGame(std::shared_ptr<WeeklyStageResultContext> context, int totalStars) {
    _start(make<WeeklyRegistGameAPIJob>(std::move(context), totalStars));
}

void WeeklyStageAPI::setWeeklyNickname(int iconID, const std::string& nickname) {
    _start(make<WeeklySetNameAPIJob>(iconID, nickname));
}

void WeeklyStageAPI::getWeeklyThisWeekNationalRank() {
    _start(make<WeeklyThisWeekNationalRankAPIJob>());
}

void WeeklyStageAPI::getWeeklyLastWeekNationalRank() {
    _start(make<WeeklyLastWeekNationalRankAPIJob>());
}

void WeeklyStageAPI::updateServerAndLocalTime() {
    updateServerAndLocalTime(*this, {});
}

void WeeklyStageAPI::updateServerAndLocalTime(Owner& owner, std::function<void()> callback) {
    serverTime::ask(owner, [callback = std::move(callback)](std::int64_t now) {
        // The week is looked up when the answer comes, not when the question is asked. With no
        // week held the time is dropped, but the callback still runs.
        if (const auto& week = getStageContext()) {
            week->serverTime = now;
            week->localTime = Clock::instance().sinceEpoch();
        }
        if (callback) callback();
    });
}
