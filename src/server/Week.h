#pragma once

#include <array>
#include <string_view>

#include "data/ItemID.h"
#include "server/Day.h"

// What belongs to each stage of content/stages/weekly.txt.
struct WeekStage {
    int prize;  // the coin of its ranking
    // The best that an ordinary person does in a month: how many times the money that the stage asks for, or how many
    // times as fast as he must be.
    double best;
};
constexpr auto WEEK_STAGES = std::to_array<WeekStage>({
    {ItemID::LIFE_COIN, 1.5},
    {ItemID::MONEY_COIN, 4.3},
    {ItemID::MONEY_UP_COIN, 1.7},
    {ItemID::GRATE_COIN, 3.7},
    {ItemID::MONEY_DROP_COIN, 1.6},
    {ItemID::SPECIAL_COLOR_COIN, 4.8},
    {ItemID::TURN_UP_COIN, 1.6},
    {ItemID::FLIP_COIN, 3.3},
});
static_assert(WEEK_STAGES.size() % 2 == 0, "each time trial needs a money fight after it");

// A week of the ranking stage, from Monday to Monday. The stages take turns; every second one is a money fight, the others
// are time trials.
struct Week {
    static constexpr std::string_view FILE = "assets/stages_weekly.json";

    static constexpr Week at(std::int64_t now) { return {static_cast<int>((dayOf(now) + SINCE_MONDAY) / 7)}; }

    constexpr int stage() const { return turn(WEEK_STAGES.size()); }  // its place in the file
    constexpr int prize() const { return WEEK_STAGES[static_cast<std::size_t>(stage())].prize; }
    constexpr double best() const { return WEEK_STAGES[static_cast<std::size_t>(stage())].best; }
    constexpr bool isMoneyFight() const { return turn(2) == 1; }
    constexpr int turn(int of) const { return (number % of + of) % of; }  // also for a week before the first
    constexpr std::int64_t begin() const { return (number * std::int64_t{7} - SINCE_MONDAY) * DAY - 5 * HOUR; }
    constexpr std::int64_t end() const { return begin() + 7 * DAY; }
    constexpr Week last() const { return {number - 1}; }

    int number;  // of its mission, too

private:
    static constexpr int SINCE_MONDAY = 3;  // the first of all days was a Thursday
};
