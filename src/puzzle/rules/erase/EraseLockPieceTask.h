/*
 * Applies one erasing step to the lock blocks, with cells and mode fixed at construction.
 */
#pragma once

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/rules/cycle/Task.h"
#include "puzzle/rules/erase/EraseMode.h"

class LockPiece;

// Hits stones, bricks and mirrors, each once at most.
class EraseLockPieceTask : public Task {
public:
    EraseLockPieceTask(PuzzleOperationInfo::Cells cells, EraseMode eraseMode)
        : _cells(std::move(cells)), _eraseMode(eraseMode) {}

protected:
    void act() override;

private:
    FieldData::Pieces collectAround() const;
    // Although const, it may lower the mode of a stone that it returns, so call it only when the
    // hit follows.
    FieldData::Pieces collectOnCells() const;
    static void hit(LockPiece& block);

    PuzzleOperationInfo::Cells _cells;
    EraseMode _eraseMode;
};
