#pragma once

#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/rules/cycle/Task.h"

// Turns the coins of a decided chain that have earned it into bills, double bills and great persons.
class EvolvePieceTask : public Task {
public:
    explicit EvolvePieceTask(PuzzleOperationInfo::Cells cells) : _cells(std::move(cells)) {}

protected:
    void act() override;

private:
    PuzzleOperationInfo::Cells _cells;
};
