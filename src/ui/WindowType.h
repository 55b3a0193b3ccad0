#pragma once

#include <string_view>

// Where a window lives: under the footer of the map ("menu", "menuGame") or above it.
namespace WindowType {
constexpr std::string_view NOFRAME = "noframe", MENU = "menu", MENU_GAME = "menuGame", MODAL = "modal";
}

namespace WindowSize {
constexpr std::string_view FULL = "full", SMALL = "small", MEDIUM = "medium", LARGE = "large";
}

// The plates of the buttons.
namespace WindowButtonType {
constexpr std::string_view SMALL = "window_common_button_base_small", MEDIUM = "window_common_button_base_medium",
                           MEDIUM_LARGE = "window_common_button_base_medium_large",
                           LARGE = "window_common_button_base_large", LONG = "window_common_button_base_long",
                           HUGE = "window_common_button_base_huge";
}

// From where the player starts to link an account; the server hears of it.
enum class RouteId {
    NONE = -1,
    TITLE = 1,
    RANKING,
    LIFE_ONEDARI,
    LIFE_INVITE,
    UNLOCK,
    SETTING,
    MAP,
    CAMPAIGN,
    WEEKLY_RANKING,
    LIFE_WINDOW,
};
