#pragma once

#include <string_view>

#include "server/Day.h"

// A week of the ranking stage, from Monday to Monday. Eight stages take turns; every second one is a money fight, the
// others are time trials.
struct Week {
    static constexpr std::string_view FILE = "assets/stages_weekly.json";
    static constexpr int STAGES = 8;

    static constexpr Week at(std::int64_t now) { return {static_cast<int>((dayOf(now) + SINCE_MONDAY) / 7)}; }

    constexpr int stage() const { return turn(STAGES); }  // its place in the file
    constexpr bool isMoneyFight() const { return turn(2) == 1; }
    constexpr int turn(int of) const { return (number % of + of) % of; }  // also for a week before the first
    constexpr std::int64_t begin() const { return (number * std::int64_t{7} - SINCE_MONDAY) * DAY - 5 * HOUR; }
    constexpr std::int64_t end() const { return begin() + 7 * DAY; }
    constexpr Week last() const { return {number - 1}; }

    int number;  // of its mission, too

private:
    static constexpr int SINCE_MONDAY = 3;  // the first of all days was a Thursday
};
