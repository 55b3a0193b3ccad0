#pragma once

#include <cstdint>
#include <functional>
#include <string>

// Times the steps of something long for whoever looks into it. Players never see what it writes.
class Stopwatch {
public:
    static inline std::function<void(const std::string& line)> log;  // takes the lines; without it nothing is written

    explicit Stopwatch(std::string id = "stopwatch") : _id(std::move(id)) {}

    void start(const std::string& message = {});  // goes on after a stop; the time between does not count
    void stop(const std::string& message = {});
    void lap(const std::string& message = {});
    void reset();

    // In milliseconds.
    int elapsedTime() const;
    int lastLapTime() const { return static_cast<int>(_lastLap); }
    bool isRunning() const { return _isRunning; }

private:
    std::int64_t now() const;
    void write(const std::string& message, bool isLap) const;

    std::string _id;
    bool _isRunning = false, _isReset = true;
    std::int64_t _firstStart = 0, _stopped = 0, _lapStart = 0, _lastLap = 0;
    std::int64_t _lost = 0;  // while it stood
};
