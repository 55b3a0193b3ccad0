#pragma once

#include <string_view>

// Chooses the music of a play: the built-in loop, or what its area, event or skin brings.
class BgmUtil {
public:
    static void playGameBgm(std::string_view stageType, int backgroundID, std::string_view skinId);
};
