#pragma once

#include <functional>

#include "platform/flow/CommandItem.h"
#include "puzzle/rules/cycle/PuzzleMethod.h"

// What a tutorial teaches in one turn.
class TutorialLogic {
public:
    TutorialLogic(PuzzleMethod& method, int cycleIndex, std::function<void()> startTrail,
                  std::function<void()> onEndTrail);

    CommandPtr steps() const { return _steps; }
    bool hasMore() const { return _hasMore; }      // in a later turn
    bool fitsBoard() const { return _fitsBoard; }  // its chain can be traced

private:
    CommandPtr _steps;
    bool _hasMore = false;
    bool _fitsBoard = true;
};
