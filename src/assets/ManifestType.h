#pragma once

#include <string_view>

// The lists of what can be downloaded: the one that names the others, that of the areas, that of banners, events and
// thumbnails, and one for each skin.
struct ManifestType {
    static constexpr std::string_view MASTER = "master", GAME_MAP = "gameMap", COMMON = "common", SKIN = "skin";
};
