#include "api/WeeklyStageAPI.h"

#include "data/SelfStatus.h"
#include "data/ServerTimeContext.h"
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
    SelfStatus& self = SelfStatus::getInstance();
    const auto listener = std::make_shared<int>();
    *listener = self.addEventListener(GameAPIEvent::COMPLETE, owner,
                                      [listener, callback = std::move(callback)](const Event& event) {
                                          const auto answer = dynamic_cast<const GameAPIEvent&>(event).context();
                                          const auto* const told = dynamic_cast<const ServerTimeContext*>(answer.get());
                                          if (!told) return;
                                          SelfStatus::getInstance().removeEventListener(*listener);
                                          if (const auto& week = getStageContext()) {
                                              week->serverTime = static_cast<std::int64_t>(told->time);
                                              week->localTime = Clock::instance().sinceEpoch();
                                          }
                                          if (callback) callback();
                                      });
    self.getServerTime();
}
