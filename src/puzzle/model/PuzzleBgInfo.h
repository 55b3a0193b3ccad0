#pragma once

// Whether cells of the field can fall away.
class PuzzleBgInfo {
public:
    PuzzleBgInfo() = delete;

    static void readyGame() { enabled = false; }

    static inline bool enabled = false;
};
