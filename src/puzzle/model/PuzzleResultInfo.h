#pragma once

// Whether the play is won.
class PuzzleResultInfo {
public:
    PuzzleResultInfo() = delete;

    static void readyGame(bool isWon) { isWin = isWon; }
    static bool getGameResult();       // what the board, the money and the clear conditions say now
    static bool hasOnlyMoneyToEarn();  // nothing else is left to do
    static bool isOver();              // won, and not played on

    static inline bool isWin = false;
};
