#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

#include "net/Todo.h"
#include "ui/ISceneManager.h"

// Keeps the time of the server while the map is in use, and does there once a day what is due then.
class DailyRoutineManager : public Owner {
public:
    using MakeJob = std::function<std::shared_ptr<Todo>()>;

    static DailyRoutineManager& instance();

    void startObservation(const ISceneManager& scenes);      // the map does it whenever it is shown
    void getServerTime(std::function<void()> handler = {});  // does nothing before the observation has begun

    void registerJob(MakeJob makeJob, int executeHour);  // at this hour of the local time its day begins

private:
    struct Job {
        MakeJob make;
        int executeHour;
        std::int64_t lastTime = 0;
    };

    DailyRoutineManager();
    void startJobs();
    void checkJobs();

    static constexpr int SERVER_TIME_INTERVAL = 600'000, JOB_INTERVAL = 1000;

    bool _isObserving = false;
    Ref<const ISceneManager> _scenes;
    std::vector<Job> _jobs;
};
