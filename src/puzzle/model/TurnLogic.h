#pragma once

#include <vector>

// The turns that are left. Two counts: what is shown follows the animations; what is saved decides.
class TurnLogic {
public:
    bool enableGame() const { return currentSaveTurnNum > 0; }

    void readyGame(int turnNum);
    void progress();  // a turn was used
    void continueGame(unsigned addTurn);
    void addTimeByOnetimeItem(unsigned turns) { continueGame(turns); }
    void recover(const std::vector<int>& energySet, bool forSaveData = false);  // won by energy, or lost
    void settle() { currentTurnNum = currentSaveTurnNum; }                      // all of it has arrived

    int currentTurnNum = 0;
    int currentSaveTurnNum = 0;
    int flights = 0;  // of energy, on their way to what is shown
};
