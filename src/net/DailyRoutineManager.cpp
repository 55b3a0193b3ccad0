/*
 * Two repeating timers drive this: one asks for the server's time anew every ten minutes, the
 * other looks each second for jobs that are due. The second is set up by the handler of the first
 * question. A job is due when its last run and the present fall on different days, by the server's
 * calendar or the device's.
 */
#include "net/DailyRoutineManager.h"

#include <utility>

#include "data/DailyStamp.h"
#include "data/ServerClock.h"
#include "net/ServerTime.h"
#include "net/jobs/MemberJobs.h"
#include "platform/flow/RunLoop.h"

DailyRoutineManager& DailyRoutineManager::instance() {
    static DailyRoutineManager manager;
    return manager;
}

DailyRoutineManager::DailyRoutineManager() {
    registerJob([] { std::shared_ptr<Todo>(make<UserGetMemberAPIJob>())->execute(); }, Day::DEVICE);
}

void DailyRoutineManager::registerJob(std::function<void()> job, Day day) {
    _jobs.push_back({std::move(job), day, serverClock::now()});
}

void DailyRoutineManager::startObservation(const ISceneManager& scenes) {
    _scenes = scenes;
    // A later call only swaps the scene manager; the timers run on.
    if (std::exchange(_isObserving, true)) return;
    RunLoop::instance().setTimer(*this, SERVER_TIME_INTERVAL, [this] { getServerTime(); }, true);
    getServerTime([this] { startJobs(); });
}

void DailyRoutineManager::getServerTime(std::function<void()> handler) {
    if (!_isObserving) return;
    serverClock::forget();
    serverTime::setClock(*this, [handler = std::move(handler)] {
        if (handler) handler();
    });
}

void DailyRoutineManager::startJobs() {
    // Counting begins here, so no job runs at the start: each waits for its next change of day.
    for (Job& job : _jobs) job.lastTime = serverClock::now();
    RunLoop::instance().setTimer(*this, JOB_INTERVAL, [this] { checkJobs(); }, true);
}

void DailyRoutineManager::checkJobs() {
    // Nothing is marked as done here, so a job that falls due meanwhile runs at the first check
    // back on the map.
    if (!_scenes || _scenes->newSceneId() != SceneId::MAP || !serverClock::isKnown()) return;
    const std::int64_t now = serverClock::now();
    for (Job& job : _jobs) {
        const bool isDone = job.day == Day::SERVER ? serverClock::dayOf(job.lastTime) == serverClock::dayOf(now)
                                                   : isSameDay(job.lastTime, now);
        if (isDone) continue;
        // Noted before the run, so a job that fails isn't started again each second.
        job.lastTime = now;
        job.run();
    }
}
