/*
 * Names the banner pictures by the ids under which they are loaded and their textures are kept.
 */
#pragma once

#include <array>
#include <string_view>

// The pictures of the map's banners.
struct BannerType {
    static constexpr std::string_view CAMPAIGN = "common_banner_campaign";
    static constexpr std::string_view WEEKLY_MISSION = "common_banner_weekly_mission";
    static constexpr std::string_view DAILY_SCRATCH = "common_banner_daily_scratch";
    static constexpr std::string_view SPECIAL_STAGE = "common_banner_specialstage";
    // LoadBannerAssetCommand takes its ids from here, so a new banner must be added to this list
    // as well.
    static constexpr std::array ALL{CAMPAIGN, WEEKLY_MISSION, DAILY_SCRATCH, SPECIAL_STAGE};  // are downloaded
};
