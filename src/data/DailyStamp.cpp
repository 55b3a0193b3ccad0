/*
 * Compares moments by the device's clock to tell how long ago something was and whether it belongs
 * to the current day of the game.
 */
#include "data/DailyStamp.h"

#include <limits>

#include "platform/flow/Clock.h"

std::int64_t timeSince(std::int64_t moment) {
    const std::int64_t passed = Clock::instance().sinceEpoch() - moment;
    return passed < 0 ? std::numeric_limits<std::int64_t>::max() : passed;
}

bool isSameDay(std::int64_t one, std::int64_t other, int hour) {
    constexpr std::int64_t HOUR = 60 * 60 * 1000;
    // Moving both moments back lets plain dates be compared: with hour 4, 03:59 on the 2nd becomes
    // 23:59 on the 1st, while 04:00 stays on the 2nd.
    const Clock::Calendar a = Clock::instance().local(one - hour * HOUR),
                          b = Clock::instance().local(other - hour * HOUR);
    return a.day == b.day && a.month == b.month && a.year == b.year;
}

bool isStampOfToday(std::int64_t stamp, int datesCountFrom) {
    const Clock& clock = Clock::instance();
    const int hour = clock.local().hour;
    if (hour >= datesCountFrom && !isSameDay(clock.sinceEpoch(), stamp, 0)) return false;
    // Catches a stamp of the same date from before four: noted at 3, it no longer counts at 5.
    return !(clock.local(stamp).hour < MORNING && hour >= MORNING);
}
