#pragma once

#include <string_view>

// Whether something for a limited time is going on.
struct CampaignEventStatus {
    static constexpr std::string_view NONE = "N";
    static constexpr std::string_view OPEN = "I";
    static constexpr std::string_view SUMMING = "S";  // its results are being counted
    static constexpr std::string_view RESULT = "R";
};
struct WeeklyMissionStatus {
    static constexpr std::string_view NONE = "N";
    static constexpr std::string_view OPEN = "I";
};

// What a special stage gives.
struct IncentiveType {
    static constexpr int NONE = 0;
    static constexpr int SKIN = 1;
    static constexpr int ITEM = 2;
};
