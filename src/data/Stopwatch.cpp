/*
 * Measures running time on a clock that leaves out the pauses: now() subtracts _lost, which grows
 * at each restart after a stop.
 */
#include "data/Stopwatch.h"

#include <utility>

#include "platform/data/Numbers.h"
#include "platform/flow/Clock.h"

std::int64_t Stopwatch::now() const {
    return Clock::instance().sinceStart() - _lost;
}

void Stopwatch::start(const std::string& message) {
    if (std::exchange(_isRunning, true)) return;
    if (std::exchange(_isReset, false)) {
        // Cleared before now() is called, because now() subtracts _lost.
        _lost = _lastLap = 0;
        _firstStart = _lapStart = now();
    } else {
        // Stopped at 300 and restarted when now() gives 500, _lost grows by 200 and now()
        // continues from 300.
        _lost += now() - _stopped;
    }
    write(message, false);
}

void Stopwatch::lap(const std::string& message) {
    if (!_isRunning) return;
    _lastLap = now() - std::exchange(_lapStart, now());
    write(message, true);
}

void Stopwatch::stop(const std::string& message) {
    // Must come before the flag is cleared, since lap does nothing when not running.
    lap(message);
    if (std::exchange(_isRunning, false)) _stopped = now();
}

void Stopwatch::reset() {
    _isRunning = false;
    _isReset = true;
}

int Stopwatch::elapsedTime() const {
    return static_cast<int>((_isRunning ? now() : _stopped) - _firstStart);
}

void Stopwatch::write(const std::string& message, bool isLap) const {
    if (!log || message.empty()) return;
    std::string line = _id + " " + numberText(elapsedTime() / 1000.0) + " " + message;
    if (isLap) line += " " + numberText(static_cast<double>(_lastLap) / 1000);
    log(line);
}
