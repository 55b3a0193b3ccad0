#pragma once

#include <memory>

class GameStateData;

// The interrupted play that is being resumed, if any. The stage of the play then holds the saved board.
class PuzzleRetryInfo {
public:
    PuzzleRetryInfo() = delete;

    static bool enabled() { return gameStateData != nullptr; }

    static inline std::shared_ptr<const GameStateData> gameStateData;
};
