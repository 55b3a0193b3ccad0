#pragma once

// Whether the play is won.
class PuzzleResultInfo {
public:
    PuzzleResultInfo() = delete;

    static void readyGame() { isWin = false; }
    static bool getGameResult();       // what the board, the money and the clear conditions say now
    static bool hasOnlyMoneyToEarn();  // nothing else is left to do

    static inline bool isWin = false;
};
