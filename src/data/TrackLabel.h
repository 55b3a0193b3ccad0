/*
 * Keeps label strings as constants that need no object. The values equal the constants' names, and
 * as views of literals they can be stored or handed on without a copy or a lifetime to watch.
 */
#pragma once

#include <string_view>

// What the player has looked at, as statistics name it.
struct TrackLabel {
    static constexpr std::string_view NEWS = "NEWS";
    static constexpr std::string_view WEEKLY = "WEEKLY";
    static constexpr std::string_view CAMPAIGN = "CAMPAIGN";
    static constexpr std::string_view LIFE = "LIFE";
    static constexpr std::string_view REMOTE_NOTIFICATION = "REMOTE_NOTIFICATION";
    static constexpr std::string_view DAILY_SCRATCH = "DAILY_SCRATCH";
    static constexpr std::string_view EXTRA_AREA_OPEN = "EXTRA_AREA_OPEN";
    static constexpr std::string_view EXTRA_AREA_COMPLETE = "EXTRA_AREA_COMPLETE";
    static constexpr std::string_view SPECIAL_STAGE_ABOUT = "SPECIAL_STAGE_ABOUT";
};
