/*
 * Turns a star count into a level and the total at which the next begins; both getters rest on
 * levelAndNext.
 */
#pragma once

#include <utility>

// The player's level, by all his stars together.
namespace StarLevelUtil {

constexpr int SECOND_LEVEL = 5, THIRD_LEVEL = 15, FOURTH_LEVEL = 30, EACH_FURTHER = 20;  // stars

// With 50 stars, further is (50 - 30) / 20 = 1: level 5, the next at 70.
constexpr std::pair<int, int> levelAndNext(int stars) {
    if (stars < SECOND_LEVEL) return {1, SECOND_LEVEL};
    if (stars < THIRD_LEVEL) return {2, THIRD_LEVEL};
    if (stars < FOURTH_LEVEL) return {3, FOURTH_LEVEL};
    const int further = (stars - FOURTH_LEVEL) / EACH_FURTHER;
    return {4 + further, FOURTH_LEVEL + (further + 1) * EACH_FURTHER};
}

constexpr int getStarLevel(int stars) {
    return levelAndNext(stars).first;
}
constexpr int getNecessityStars(int stars) {
    return levelAndNext(stars).second - stars;
}

}  // namespace StarLevelUtil
