#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "ui/ISceneManager.h"

// Keeps the time of the server while the map is in use, and does there once a day what is due then.
class DailyRoutineManager : public Owner {
public:
    static DailyRoutineManager& instance();

    void startObservation(const ISceneManager& scenes);      // the map does it whenever it is shown
    void getServerTime(std::function<void()> handler = {});  // does nothing before the observation has begun

    enum class Day { DEVICE, SERVER };  // both begin at four in the morning, each in its own time zone
    void registerJob(std::function<void()> job, Day day);

private:
    struct Job {
        std::function<void()> run;
        Day day;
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
