#pragma once

#include "server/Week.h"

// On Saturday evenings the items for the start of a play cost nothing, and lives are filled up. The game has to hear of
// these hours before they begin, since it doesn't ask all the time.
namespace freeHours {

constexpr std::string_view NAME = "土曜日の18時から22時まで";  // in Japan
constexpr std::int64_t LAST = 4 * HOUR;

// Of the present ones, or of the next.
constexpr std::int64_t end(std::int64_t now) {
    constexpr std::int64_t SINCE_MONDAY = 5 * DAY + 18 * HOUR;  // a week begins at four in the morning
    const Week week = Week::at(now);
    const std::int64_t end = week.begin() + SINCE_MONDAY;
    return now <= end ? end : week.end() + SINCE_MONDAY;
}
constexpr std::int64_t begin(std::int64_t now) {
    return end(now) - LAST;
}

}  // namespace freeHours
