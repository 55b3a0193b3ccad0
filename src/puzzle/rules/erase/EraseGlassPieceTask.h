#pragma once

#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/rules/cycle/Task.h"
#include "puzzle/rules/erase/EraseMode.h"

class GlassPiece;

// Hits glass. An explosion breaks it at once.
class EraseGlassPieceTask : public Task {
public:
    EraseGlassPieceTask(PuzzleOperationInfo::Cells cells, EraseMode eraseMode)
        : _cells(std::move(cells)), _eraseMode(eraseMode) {}

protected:
    void act() override;

private:
    std::vector<GlassPiece*> collectAround() const;
    std::vector<GlassPiece*> collectOnCells() const;  // once for each time that a cell is named
    void hit(GlassPiece& glass) const;

    PuzzleOperationInfo::Cells _cells;
    EraseMode _eraseMode;
};
