#pragma once

#include <cstdint>
#include <optional>

// What the time is. A reading does not change within one frame.
class Clock {
public:
    struct Calendar {
        int year, month, day;  // month and day from 1
        int weekday;           // 0 = Sunday
        int hour, minute, second;
    };

    static Clock& instance();

    std::int64_t sinceStart() const;  // whole milliseconds
    std::int64_t sinceEpoch() const;  // milliseconds
    Calendar local() const;
    Calendar local(std::int64_t sinceEpoch) const;

    // For tests: the epoch clock and the minutes that local time is ahead of it.
    void setSinceEpoch(std::int64_t milliseconds);
    void setTimeZone(int minutesAhead);

    // The run loop's alone.
    void moveTo(std::int64_t sinceStart);
    void followSystem();  // its epoch clock, which also goes on while the machine sleeps

private:
    Clock();

    std::int64_t _sinceStart = 0;
    std::int64_t _epochAtStart = 0;
    std::optional<int> _minutesAhead;  // otherwise the system's time zone
};
