#pragma once

#include <algorithm>
#include <cmath>

// Stars for each level won, in hundredths, as the player reads it.
inline double averageStars(int stars, int wonLevels) {
    if (stars == 0) return 0;
    if (wonLevels <= 0) return 3;
    return std::clamp(std::floor(100.0 * stars / wonLevels + 0.5) / 100, 0.0, 3.0);
}
