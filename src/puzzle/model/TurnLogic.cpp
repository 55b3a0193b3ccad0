/*
 * Keeps the turns left as a shown and a saved count, both between 0 and 99 once energy is added.
 * They part while energy is in flight and meet again when the last of it arrives.
 */
#include "puzzle/model/TurnLogic.h"

#include <algorithm>
#include <numeric>

namespace {

constexpr int MAX_TURN_NUM = 99;

}  // namespace

void TurnLogic::readyGame(int turnNum) {
    currentTurnNum = currentSaveTurnNum = turnNum;
    _flights = 0;
}

void TurnLogic::progress() {
    // The comparison gives 1 or 0, so a count of 0 stays there.
    currentTurnNum -= currentTurnNum > 0;
    currentSaveTurnNum -= currentSaveTurnNum > 0;
}

void TurnLogic::continueGame(unsigned addTurn) {
    currentTurnNum = currentSaveTurnNum = std::min(currentTurnNum + static_cast<int>(addTurn), MAX_TURN_NUM);
}

void TurnLogic::recover(const std::vector<int>& energySet, bool forSaveData) {
    if (energySet.empty()) return;
    int& turns = forSaveData ? currentSaveTurnNum : currentTurnNum;
    turns = std::clamp(std::accumulate(energySet.begin(), energySet.end(), turns), 0, MAX_TURN_NUM);
    _flights += forSaveData ? 1 : -1;
    // From 98, a saved gain of 3 and loss of 2 give 99, then 97. If the loss arrives first, the
    // shown count goes to 96, then 99, and is set to 97 here.
    if (_flights == 0) currentTurnNum = currentSaveTurnNum;  // a limit may have cut one of them only
}
