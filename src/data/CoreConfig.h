#pragma once

#include <algorithm>
#include <array>
#include <string>
#include <string_view>

#include "platform/data/Settings.h"

// The fixed sizes and names of the game world, and where its servers are.
class CoreConfig {
public:
    // What the program is run for. Any mode but the first one begins with empty databases.
    static constexpr std::string_view PRODUCTION = "production", DEVELOPMENT = "development", TEST = "test",
                                      OFFLINE_TEST = "offline_test";
    static inline std::string_view EXEC_MODE = PRODUCTION;

    static constexpr int MAX_MAP_ID = 599;                   // the last level
    static constexpr int MAX_HEAD_MAP_ID = MAX_MAP_ID + 32;  // levels and checkpoints counted together
    static constexpr int MAX_LIFE = 5;
    static constexpr int INTERNAL_MAX_LIFE = 8;                                 // once the life-time card is owned
    static int LIFE_INTERVAL() { return EXEC_MODE == PRODUCTION ? 1200 : 60; }  // seconds

    static constexpr int ITEM_LIFE_TIME_CARD = 20001;
    static constexpr int ITEM_FILL_LIFE = 30003;
    static constexpr int ITEM_UNLOCK_COIN = 30002;

    static constexpr int SPECIAL_COURSE_NUM = 5;
    static constexpr int STEADY_LEVELUP_STARS = 20;  // for each star level, once they are evenly spaced

    static constexpr int AREA_NUM = 14;
    static constexpr std::array<int, AREA_NUM> AREA_LEVEL_ID{24,  99,  144, 199, 239, 279, 319, 359,
                                                             399, 439, 479, 519, 559, 599};  // the last level of each
    // clang-format off
    static constexpr std::array<std::string_view, AREA_NUM> AREA_NAME_LIST{
        "日本",         "アメリカ",       "中米・カリブ海", "南アメリカ大陸", "スペイン・ポルトガル",
        "フランス",     "イギリス・アイルランド", "ベルギー〜ドイツ", "スイス・イタリア", "アフリカ大陸",
        "中東・インド", "アジア",         "東南アジア",     "オセアニア"};
    // clang-format on

    static constexpr std::string_view DB_NAME = "treminoMain";
    static constexpr std::string_view DB_QUEUE_NAME = "treminoQueue";

    static std::string SERVER_MODE() { return setting("server.mode"); }  // "production" or "sandbox"
    static std::string API_PREFIX() { return setting("server.api"); }
    static std::string UPDATE_FILE_PREFIX() { return setting("server.data") + "/assets/"; }
    static std::string HTML_PREFIX() { return setting("server.data") + "/static/html/"; }
    static std::string ENCRYPTO_KEY() { return setting("server.key"); }

    // The game on the social platform, alike on all systems.
    static std::string APP_ID() { return setting("platform.appId"); }
    static std::string IOS_CONSUMER_KEY() { return setting("platform.consumerKey"); }
    static std::string ANDROID_CONSUMER_KEY() { return setting("platform.consumerKey"); }
    static std::string IOS_CONSUMER_SECRET() { return setting("platform.consumerSecret"); }
    static std::string ANDROID_CONSUMER_SECRET() { return setting("platform.consumerSecret"); }

    // Levels won, and money earned in units of 10 000.
    static std::string PLAY_ACHIEVEMENT_STAGE1() { return setting("achievement.stage1"); }
    static std::string PLAY_ACHIEVEMENT_STAGE10() { return setting("achievement.stage10"); }
    static std::string PLAY_ACHIEVEMENT_STAGE50() { return setting("achievement.stage50"); }
    static std::string PLAY_ACHIEVEMENT_STAGE100() { return setting("achievement.stage100"); }
    static std::string PLAY_ACHIEVEMENT_STAGE145() { return setting("achievement.stage145"); }
    static std::string PLAY_ACHIEVEMENT_EARN1() { return setting("achievement.earn1"); }
    static std::string PLAY_ACHIEVEMENT_EARN10() { return setting("achievement.earn10"); }
    static std::string PLAY_ACHIEVEMENT_EARN100() { return setting("achievement.earn100"); }
    static std::string PLAY_ACHIEVEMENT_EARN1000() { return setting("achievement.earn1000"); }
    static std::string PLAY_ACHIEVEMENT_EARN5000() { return setting("achievement.earn5000"); }

    // Area 0 for a level beyond the last one.
    static constexpr int areaOfLevel(int levelId) {
        for (int area = 0; area < AREA_NUM; ++area) {
            if (levelId <= AREA_LEVEL_ID[static_cast<std::size_t>(area)]) return area;
        }
        return 0;
    }
    // How many areas, from the first one on, are won by who has won that level last.
    static constexpr int areasWon(int levelId) {
        return static_cast<int>(std::ranges::upper_bound(AREA_LEVEL_ID, levelId) - AREA_LEVEL_ID.begin());
    }

private:
    static std::string setting(std::string_view name) { return Settings::instance().text(name); }
};
