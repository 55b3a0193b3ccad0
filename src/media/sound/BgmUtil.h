#pragma once

#include <string_view>

// Chooses the music of a play: the built-in loop, or what its area, event or skin brings.
class BgmUtil {
public:
    // Whether the play would be heard with downloaded music, but none has come yet.
    static bool lacksMusic(std::string_view stageType, int backgroundID, std::string_view skinId);
    static void playGameBgm(std::string_view stageType, int backgroundID, std::string_view skinId);
};
