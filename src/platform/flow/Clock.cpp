/*
 * Keeps the time since the start and the epoch time at that start; the epoch time of now is their
 * sum. Moving the first carries the sum along, and setting the epoch time changes only the second.
 */
#include "platform/flow/Clock.h"

#include <chrono>
#include <ctime>

Clock& Clock::instance() {
    static Clock clock;
    return clock;
}

Clock::Clock() {
    followSystem();
}

void Clock::followSystem() {
    using namespace std::chrono;
    setSinceEpoch(duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count());
}

std::int64_t Clock::sinceStart() const {
    return _sinceStart;
}

std::int64_t Clock::sinceEpoch() const {
    return _epochAtStart + _sinceStart;
}

void Clock::moveTo(std::int64_t sinceStart) {
    _sinceStart = sinceStart;
}

void Clock::setSinceEpoch(std::int64_t milliseconds) {
    _epochAtStart = milliseconds - _sinceStart;
}

void Clock::setTimeZone(int minutesAhead) {
    _minutesAhead = minutesAhead;
}

Clock::Calendar Clock::local() const {
    return local(sinceEpoch());
}

Clock::Calendar Clock::local(std::int64_t sinceEpoch) const {
    // Rounds down before 1970 too, where plain division goes toward zero: -1 gives (-1 - 999) /
    // 1000 = -1.
    const std::int64_t seconds = (sinceEpoch - (sinceEpoch % 1000 + 1000) % 1000) / 1000;
    const std::time_t time = seconds + _minutesAhead.value_or(0) * 60;
    std::tm parts{};
    // The offset is already in the time, so a conversion to local time would shift it twice.
    if (_minutesAhead) {
        gmtime_r(&time, &parts);
    } else {
        localtime_r(&time, &parts);
    }
    return {parts.tm_year + 1900, parts.tm_mon + 1, parts.tm_mday, parts.tm_wday,
            parts.tm_hour,        parts.tm_min,     parts.tm_sec};
}
