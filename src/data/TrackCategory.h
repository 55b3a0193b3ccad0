/*
 * Groups category strings for statistics as compile-time constants. Each value repeats its
 * constant's name letter for letter, but renaming a constant does not change the string.
 */
#pragma once

#include <string_view>

// Where it happened, as statistics name it.
struct TrackCategory {
    static constexpr std::string_view WEEKLY_STAGE = "WEEKLY_STAGE";
    static constexpr std::string_view AREA = "AREA";
    static constexpr std::string_view SKIN = "SKIN";
    static constexpr std::string_view INCENTIVE = "INCENTIVE";
    static constexpr std::string_view SPECIAL_STAGE = "SPECIAL_STAGE";
    static constexpr std::string_view SPECIAL_STAGE_RESULT = "SPECIAL_STAGE_RESULT";
    static constexpr std::string_view STAR_LEVEL = "STAR_LEVEL";
};
