#pragma once

// Lengths of time in milliseconds.
struct DateUtil {
    static constexpr double SECOND = 1000, MINUTE = 60 * SECOND, HOUR = 60 * MINUTE, DAY = 24 * HOUR;
};
