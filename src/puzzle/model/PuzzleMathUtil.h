#pragma once

#include <algorithm>
#include <string_view>
#include <vector>

// Numbers out of the texts of a stage, and the draws from them, by the play's generator.
class PuzzleMathUtil {
public:
    PuzzleMathUtil() = delete;

    // One draw between the two bounds of a text such as "1,3", which are kept within the limits.
    static int getRandomFromRange(std::string_view range, int limitMin = 1, int limitMax = 10);

    // When min is above max, min wins.
    static constexpr int rangeValue(int value, int min, int max) { return std::max(min, std::min(value, max)); }

    static std::vector<unsigned> getNumbers(std::string_view text);  // joined by commas
    // "10,0,20" becomes 10, 0, 30: the upper bounds of a draw of 100, and 0 for what never comes.
    static std::vector<unsigned> getProbArrayFromString(std::string_view weights);
    // One draw: the first place whose bound is above it, else 0.
    static std::size_t getRandomFromProbability(const std::vector<unsigned>& bounds);
};
