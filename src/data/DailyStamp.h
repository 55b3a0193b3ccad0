#pragma once

#include <cstdint>

// Milliseconds since a moment. One that is still to come was noted by a clock that was ahead, and is long ago.
std::int64_t timeSince(std::int64_t moment);

constexpr int MORNING = 4;  // the hour at which a day of the game begins

// Whether two moments lie in one day by the device's clock. Days begin at the hour.
bool isSameDay(std::int64_t one, std::int64_t other, int hour = MORNING);  // milliseconds since the epoch

// Whether what is shown once a day was shown in the current one, which begins at four in the morning by the device's
// clock. Before four nothing is due. Where another date counts only later, that hour is given.
bool isStampOfToday(std::int64_t stamp, int datesCountFrom = MORNING);
