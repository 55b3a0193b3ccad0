/*
 * Computes the percentage of wins that a level is meant to have. The area gives a base that falls
 * evenly, the distance to the last harder level takes a step from it or adds one, and an extra
 * stage is lowered once more.
 */
#include "player/Curve.h"

#include <algorithm>
#include <array>

#include "data/CoreConfig.h"
#include "data/Param.h"

namespace {

// How far a level lies behind the last harder one of its area; more than that where there was none.
int levelsSinceHard(int level, int first, int count) {
    constexpr int FAR = 1000, EACH = 5;
    constexpr std::array HARD = {0.3, 0.6, 0.9};  // of the way through an area

    const int afterLessons = level - Param::LAST_TUTORIAL_LEVEL_ID;
    if (first == 0) return afterLessons >= EACH ? afterLessons % EACH : FAR;
    int distance = FAR;
    for (const double place : HARD) {
        // The places ascend, so the last one reached decides. In an area of 15 levels they lie at
        // offsets 4, 9 and 13; a level at offset 11 is 2 behind, which still counts as a rest.
        const int since = level - first - static_cast<int>(place * count);
        if (since >= 0) distance = since;
    }
    return distance;
}

}  // namespace

int curve::winsOfLand(int land) {
    constexpr double EASIEST = 95, HARDEST = 60;
    return static_cast<int>(EASIEST - (EASIEST - HARDEST) * land / (CoreConfig::AREA_NUM - 1));
}

int curve::landOfCourse(int course) {
    return 1 + 3 * course;
}

int curve::aimedWins(int level, bool isExtra) {
    constexpr int STEP = 15, MOST = 98, REST = 2, HARDER = 30, LEAST = 25;

    const auto& last = CoreConfig::AREA_LEVEL_ID;
    const auto area = static_cast<std::size_t>(CoreConfig::areaOfLevel(level));
    const int first = area == 0 ? 0 : last[area - 1] + 1;
    const int sinceHard = levelsSinceHard(level, first, last[area] - first + 1);
    const int step = sinceHard == 0 ? -STEP : sinceHard <= REST ? STEP : 0;
    // In land 0 a rest would come to 95 + 15 and is capped at 98. In the last land a harder level
    // has 60 - 15 = 45; its extra variant would have 15 and is raised to 25.
    const int wins = std::min(winsOfLand(static_cast<int>(area)) + step, MOST);
    return isExtra ? std::max(wins - HARDER, LEAST) : wins;
}
