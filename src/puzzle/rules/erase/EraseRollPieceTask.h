#pragma once

#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/rules/cycle/Task.h"

// Flips the tiles under the given cells, once for each time that a cell is named.
class EraseRollPieceTask : public Task {
public:
    explicit EraseRollPieceTask(PuzzleOperationInfo::Cells cells) : _cells(std::move(cells)) {}

protected:
    void act() override;

private:
    PuzzleOperationInfo::Cells _cells;
};
