#pragma once

// What goes on after a win.
class PuzzleBonusInfo {
public:
    PuzzleBonusInfo() = delete;

    static void readyGame() { isBonusTime = useBonused = false; }

    static bool enableBonus();  // whether a won play has something left to turn into money

    static inline bool isBonusTime = false;  // the bonus time runs
    static inline bool useBonused = false;   // it has begun in this play
};
