#include "data/DailyStamp.h"

#include "platform/flow/Clock.h"

bool isStampOfToday(std::int64_t stamp, int datesCountFrom) {
    constexpr int TURN = 4;
    const Clock::Calendar now = Clock::instance().local(), then = Clock::instance().local(stamp);
    const bool isSameDate = now.day == then.day && now.month == then.month && now.year == then.year;
    if (now.hour >= datesCountFrom && !isSameDate) return false;
    return !(then.hour < TURN && now.hour >= TURN);
}
