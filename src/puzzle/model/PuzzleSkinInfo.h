#pragma once

#include <string>

// The skin that the play wears.
class PuzzleSkinInfo {
public:
    PuzzleSkinInfo() = delete;

    static void readyGame(std::string skin) { skinId = std::move(skin); }

    static inline std::string skinId = "default_skin";
};
