#include "net/DailyRoutineManager.h"

#include <utility>

#include "data/GameAPIErrorEvent.h"
#include "data/GameAPIEvent.h"
#include "data/SelfStatus.h"
#include "data/ServerClock.h"
#include "data/ServerTimeContext.h"
#include "devkit/DateUtil.h"
#include "net/jobs/MemberJobs.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"

namespace {

constexpr int MORNING = 4;

bool isSameDay(std::int64_t one, std::int64_t other, int begin) {
    const auto shift = static_cast<std::int64_t>(begin * DateUtil::HOUR);
    const Clock::Calendar a = Clock::instance().local(one - shift), b = Clock::instance().local(other - shift);
    return a.day == b.day && a.month == b.month && a.year == b.year;
}

}  // namespace

DailyRoutineManager& DailyRoutineManager::instance() {
    static DailyRoutineManager manager;
    return manager;
}

DailyRoutineManager::DailyRoutineManager() {
    registerJob([] { return make<UserGetMemberAPIJob>(); }, MORNING);
}

void DailyRoutineManager::registerJob(MakeJob makeJob, int executeHour) {
    _jobs.push_back({std::move(makeJob), executeHour, serverClock::now()});
}

void DailyRoutineManager::startObservation(const ISceneManager& scenes) {
    _scenes = scenes;
    if (std::exchange(_isObserving, true)) return;
    RunLoop::instance().setTimer(*this, SERVER_TIME_INTERVAL, [this] { getServerTime(); }, true);
    getServerTime([this] { startJobs(); });
}

void DailyRoutineManager::getServerTime(std::function<void()> handler) {
    if (!_isObserving) return;
    serverClock::forget();
    _waiting.push_back(std::move(handler));
    SelfStatus& self = SelfStatus::getInstance();
    self.addEventListener(GameAPIEvent::COMPLETE, *this, &DailyRoutineManager::received);
    self.addEventListener(GameAPIErrorEvent::ERROR, *this, &DailyRoutineManager::received);
    self.getServerTime();
}

// The first answer serves all who wait for one.
void DailyRoutineManager::received(const Event& event) {
    SelfStatus& self = SelfStatus::getInstance();
    self.removeEventListener(GameAPIEvent::COMPLETE, *this, &DailyRoutineManager::received);
    self.removeEventListener(GameAPIErrorEvent::ERROR, *this, &DailyRoutineManager::received);
    if (const auto* answer = dynamic_cast<const GameAPIEvent*>(&event)) {
        const auto* time = dynamic_cast<const ServerTimeContext*>(answer->context().get());
        if (time) serverClock::set(static_cast<std::int64_t>(time->time));
    }
    for (const auto& handler : std::exchange(_waiting, {})) {
        if (handler) handler();
    }
}

void DailyRoutineManager::startJobs() {
    for (Job& job : _jobs) job.lastTime = serverClock::now();
    RunLoop::instance().setTimer(*this, JOB_INTERVAL, [this] { checkJobs(); }, true);
}

void DailyRoutineManager::checkJobs() {
    if (!_scenes || _scenes->newSceneId() != SceneId::MAP || !serverClock::isKnown()) return;
    const std::int64_t now = serverClock::now();
    for (Job& job : _jobs) {
        if (isSameDay(job.lastTime, now, job.executeHour)) continue;
        job.lastTime = now;
        job.make()->execute();
    }
}
