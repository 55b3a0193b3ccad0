#pragma once

#include <array>
#include <string>
#include <string_view>

#include "platform/data/Settings.h"
#include "platform/motion/Easing.h"

// Sizes, limits and switches that many parts of the game share.
class Param {
public:
    static constexpr int CONTENT_W = 640;
    static inline int CONTENT_H = 960;  // the layout is higher on one kind of screen
    // By how much what was laid out for a height of 960 stands lower, to be in the middle.
    static int lowering() { return (CONTENT_H - 960) / 2; }
    static constexpr int FPS = 60;

    // The bars at the top and the bottom of the map: their height, and the part of it that covers the map.
    static constexpr int HEADER_HEIGHT = 112, FOOTER_HEIGHT = 112;
    static constexpr int HEADER_HEIGHT_MIN = 94, FOOTER_HEIGHT_MIN = 94;
    static constexpr double NAVIGATION_TRANSITION_TIME = 0.3;
    static double NAVIGATION_TRANSITION_EASING(EasingTime time) { return easing::quartOut(time); }

    static constexpr std::array STAR_COLOR_THRESHOLD{60, 100};  // percent of an area's stars, for its next color

    // What opens once the player has come so far.
    static constexpr int LAST_TUTORIAL_LEVEL_ID = 4;
    static constexpr int SHOW_NEWS_CLEARED_LEVEL_ID = 6;
    static constexpr int SHOW_REVIEW_CLEARD_LEVEL_ID = 8;
    static constexpr int SHOW_CAMPAIGN_CLEARD_LEVEL_ID = 10;
    static constexpr int SHOW_FACEBOOK_CLEARED_LEVEL_ID = 11;
    static constexpr int OPEN_WEEKLY_STAGE_CLEARED_LEVEL_ID = 14;
    static constexpr int OPEN_LIMITED_ITEM_CLEARED_LEVEL_ID = 16;

    static constexpr std::string_view LOCAL_MASTER_MANIFEST_FILE_NAME = "tremino_master_manifest";
    static constexpr std::string_view LOCAL_MANIFEST_FILE_NAME = "tremino_manifest";
    static constexpr std::string_view LOCAL_COMMON_MANIFEST_FILE_NAME = "tremino_common_manifest";
    static constexpr std::string_view LOCAL_SKIN_MANIFEST_FILE_NAME_PREFIX = "tremino_skin_manifest_";

    static constexpr int MOST_STARS = 3;               // of a level
    static constexpr int LEVELID_DIFF_EXTRA = 100000;  // on top of the id of a level in the hard mode, on the wire
    static constexpr std::string_view FACEBOOK_PERMISSIONS = "user_friends";

    // The game in the stores and at Facebook.
    static std::string APP_ID_IOS() { return Settings::instance().text("app.idIos"); }
    static std::string APP_ID_ANDROID() { return Settings::instance().text("app.idAndroid"); }
    static std::string APP_URL_IOS() { return Settings::instance().text("app.urlIos"); }
    static std::string APP_URL_ANDROID() { return Settings::instance().text("app.urlAndroid"); }
    static std::string FACEBOOK_APP_ID() { return Settings::instance().text("facebook.appId"); }

    // Off on weak devices.
    static inline bool MAP_SIZE_USE_RETINA = true;
    static inline bool GAME_SIZE_USE_RETINA = true;
    static inline bool GAME_DOUBLE_PERSON_EFFECT_LAYER = true;  // one layer for each half of the field

    static inline bool extraStageMode = false;  // map and plays are in the hard mode
    static inline bool FORCE_SERVER = false;    // everything is fetched from the server again
};
