#include "player/Curve.h"

#include <algorithm>
#include <array>

#include "data/CoreConfig.h"

namespace {

double winsOfArea(std::size_t area) {
    constexpr double EASIEST = 95, HARDEST = 50;
    return EASIEST - (EASIEST - HARDEST) * static_cast<double>(area) / (CoreConfig::AREA_NUM - 1);
}

}  // namespace

int Curve::aimedWinsOfCourse(int course) {
    return static_cast<int>(winsOfArea(static_cast<std::size_t>(1 + 3 * course)));
}

int Curve::aimedWins(int level, bool isExtra) {
    constexpr int STEP = 15, MOST = 98;
    constexpr std::array HARD = {0.3, 0.6, 0.9};  // of the way through an area

    const auto& last = CoreConfig::AREA_LEVEL_ID;
    const auto area = static_cast<std::size_t>(std::ranges::lower_bound(last, level) - last.begin());
    const int first = area == 0 ? 0 : last[area - 1] + 1, count = last[area] - first + 1;
    double wins = winsOfArea(area);
    for (const double place : HARD) {
        const int distance = level - first - static_cast<int>(place * count);
        if (distance == 0) wins -= STEP;
        if (distance == 1 || distance == 2) wins += STEP;
    }
    return std::min(static_cast<int>(wins) - (isExtra ? STEP : 0), MOST);
}
