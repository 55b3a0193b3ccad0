#pragma once

#include <string_view>

// The kinds of points on the map.
struct MapType {
    static constexpr std::string_view LEVEL = "level";
    static constexpr std::string_view CHECK_POINT = "checkpoint";
};

// How a checkpoint was opened.
struct OpenType {
    static constexpr std::string_view FRIEND = "F";
    static constexpr std::string_view PAID = "P";
    static constexpr std::string_view STAR = "S";
};
