#pragma once

#include <string_view>

struct ItemType {
    static constexpr std::string_view SPECIAL = "special";  // lasts for ever
    static constexpr std::string_view NORMAL = "normal";
    static constexpr std::string_view INSTANT = "instant";  // takes effect when it is granted
    static constexpr std::string_view LIMITED = "limited";
};

// The places that list an item, as bits.
struct ItemSituationType {
    static constexpr unsigned UNVISIBLE = 0;
    static constexpr unsigned SHOP_BUY_LIST = 1;
    static constexpr unsigned SHOP_HAVE_LIST = 2;
    static constexpr unsigned STAGE_WINDOW = 4;
    static constexpr unsigned LIFE_COIN = 8;
    static constexpr unsigned PUZZLE = 16;
};
