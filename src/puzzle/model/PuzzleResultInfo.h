#pragma once

// Whether the play is won.
class PuzzleResultInfo {
public:
    PuzzleResultInfo() = delete;

    static void readyGame() { isWin = false; }
    static bool getGameResult();  // what the board, the money and the clear conditions say now

    static inline bool isWin = false;
};
