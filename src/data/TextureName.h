/*
 * Holds the atlas names as compile-time constants, so that code can use a checked identifier where
 * it would otherwise spell out a string. The views point at literals, which live as long as the
 * program, so they can be copied and kept freely. Nothing here ties a string to its atlas: a
 * mistyped constant fails to compile, but a mistyped string does not.
 */
#pragma once

#include <string_view>

// The texture atlases that the game ships.
struct TextureName {
    static constexpr std::string_view INIT = "Init";
    static constexpr std::string_view TITLE = "Title";
    static constexpr std::string_view COMMON = "Common";
    static constexpr std::string_view ITEM_ICON = "ItemIcon";
    static constexpr std::string_view WINDOW_FACEOOK = "WindowFaceook";
    // SNS stays in capitals in the string, so the strings can't be derived from the constants by a
    // rule.
    static constexpr std::string_view WINDOW_SNS = "WindowSNS";
    static constexpr std::string_view WINDOW_SCRATCH = "WindowScratch";
    static constexpr std::string_view WINDOW_HOWTO = "WindowHowto";
    static constexpr std::string_view WINDOW_LIFE = "WindowLife";
    static constexpr std::string_view WINDOW_MESSAGE = "WindowMessage";
    static constexpr std::string_view WINDOW_REVIEW = "WindowReview";
    static constexpr std::string_view WINDOW_SETTING = "WindowSetting";
    static constexpr std::string_view WINDOW_SHOP = "WindowShop";
    static constexpr std::string_view WINDOW_UNLOCK = "WindowUnlock";
    static constexpr std::string_view WINDOW_WEEKLY = "WindowWeekly";
    static constexpr std::string_view WINDOW_WEEKLY_OPEN = "WindowWeeklyOpen";
    static constexpr std::string_view WINDOW_TRY_ITEM = "WindowTryItem";
    static constexpr std::string_view WINDOW_LIMITED_ITEM = "WindowLimitedItem";
    static constexpr std::string_view WINDOW_SHARE = "WindowShare";
    static constexpr std::string_view WINDOW_GAME_ALL_CLEARED = "WindowGameAllCleared";
    // EXTRASTAGE is one word in the constant, but the string has a capital S in ExtraStage.
    static constexpr std::string_view WINDOW_CLEAR_EXTRASTAGE = "WindowClearExtraStage";
    static constexpr std::string_view WINDOW_MAP = "WindowMap";
    static constexpr std::string_view WINDOW_EXSPLASH = "WindowExSplash";
    static constexpr std::string_view WINDOW_STATUS = "WindowStatus";
    static constexpr std::string_view WINDOW_SPECIAL_STAGE = "WindowSpecialStage";
    static constexpr std::string_view PLAIN_EVENT = "PlainEvent";  // for events without pictures of their own
    static constexpr std::string_view WINDOW_SKIN = "WindowSkin";
};
