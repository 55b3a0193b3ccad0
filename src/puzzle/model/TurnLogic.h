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
    // Won by energy, or lost: first for the save, then once more when it arrives.
    void recover(const std::vector<int>& energySet, bool forSaveData = false);

    int currentTurnNum = 0;
    int currentSaveTurnNum = 0;

private:
    int _flights = 0;  // of energy, on their way to what is shown
};
