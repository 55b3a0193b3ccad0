#pragma once

#include <cstdint>

// Whether what is shown once a day was shown in the current one, which begins at four in the morning by the device's clock.
// Before four nothing is due. Where another date counts only later, that hour is given.
bool isStampOfToday(std::int64_t stamp, int datesCountFrom = 4);  // milliseconds since the epoch
