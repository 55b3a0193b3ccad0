#pragma once

#include <array>
#include <string_view>

// The fixed sizes and names of the game world.
class CoreConfig {
public:
    static constexpr int MAX_MAP_ID = 599;                   // the last level
    static constexpr int MAX_HEAD_MAP_ID = MAX_MAP_ID + 32;  // levels and checkpoints counted together
    static constexpr int MAX_LIFE = 5;
    static constexpr int INTERNAL_MAX_LIFE = 8;  // once the life-time card is owned
    static constexpr int LIFE_INTERVAL = 1200;   // seconds

    static constexpr int ITEM_LIFE_TIME_CARD = 20001;
    static constexpr int ITEM_FILL_LIFE = 30003;
    static constexpr int ITEM_UNLOCK_COIN = 30002;

    static constexpr int AREA_NUM = 14;
    static constexpr std::array<int, AREA_NUM> AREA_LEVEL_ID{24,  99,  144, 199, 239, 279, 319,
                                                             359, 399, 439, 479, 519, 559, 599};  // the last level of each
    static constexpr std::array<std::string_view, AREA_NUM> AREA_NAME_LIST{
        "日本",         "アメリカ",       "中米・カリブ海", "南アメリカ大陸", "スペイン・ポルトガル",
        "フランス",     "イギリス・アイルランド", "ベルギー〜ドイツ", "スイス・イタリア", "アフリカ大陸",
        "中東・インド", "アジア",         "東南アジア",     "オセアニア"};

    // Area 0 for a level beyond the last one.
    static constexpr int areaOfLevel(int levelId) {
        for (int area = 0; area < AREA_NUM; ++area) {
            if (levelId <= AREA_LEVEL_ID[static_cast<std::size_t>(area)]) {
                return area;
            }
        }
        return 0;
    }
};
