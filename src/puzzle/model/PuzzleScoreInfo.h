#pragma once

#include <cstdint>
#include <utility>

// The money of the running play.
class PuzzleScoreInfo {
public:
    PuzzleScoreInfo() = delete;

    static void readyGame(double score);  // once the items are known

    static std::int32_t totalScore() { return _totalScore; }
    static bool hasReached(unsigned money) { return std::cmp_greater_equal(_totalScore, money); }
    static void setTotalScore(double score);  // cut toward zero

    static inline double scoreRatio = 1;  // of each gain, by an item

private:
    static inline std::int32_t _totalScore = 0;
};
