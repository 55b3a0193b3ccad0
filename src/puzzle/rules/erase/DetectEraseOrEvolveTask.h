#pragma once

#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/rules/cycle/Task.h"

// Decides what becomes of each cell of a chain, erased, fired or something better, and counts its money.
class DetectEraseOrEvolveTask : public Task {
public:
    explicit DetectEraseOrEvolveTask(PuzzleOperationInfo::Cells cells, bool enableEvolve = true)
        : _cells(std::move(cells)), _enableEvolve(enableEvolve) {}

protected:
    void act() override;

private:
    unsigned decide(PuzzleOperationInfo::Cell cell, unsigned code, unsigned coinNum);

    PuzzleOperationInfo::Cells _cells;
    bool _enableEvolve;
    std::vector<unsigned> _scoreCodes;
    bool _hasEvolved = false;
};
