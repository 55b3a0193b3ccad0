#pragma once

#include <string_view>

// How a play ended.
struct LevelResultType {
    static constexpr std::string_view CLEAR = "clear";
    static constexpr std::string_view GAMEOVER = "gameover";
    static constexpr std::string_view RESET = "reset";  // left with nothing at stake
    static constexpr std::string_view RETIRE = "retire";
};
