#pragma once

#include <cstdint>

// Days change at four in the morning, in Japan.
constexpr std::int64_t MINUTE = 60 * 1000;
constexpr std::int64_t HOUR = 60 * MINUTE;
constexpr std::int64_t DAY = 24 * HOUR;

constexpr std::int64_t dayOf(std::int64_t now) {
    return (now + 5 * HOUR) / DAY;
}
