#pragma once

#include <vector>

#include "puzzle/rules/refill/DropPieceTask.h"

// Fills the cells that new pieces can reach from outside. The play's generator makes all draws, in a fixed order.
class AddPieceTask : public Task {
protected:
    void act() override;

private:
    int countFreeCells(int xId) const;
    void drawSpecials();
    int drawColumn() const;
    unsigned chooseKind(int xId);
    void addPiece(int xId, unsigned kind);
    double drop() const;

    std::vector<int> _freeCells;       // of each column
    std::vector<int> _specialColumns;  // of each special kind; −1 for one that doesn't come, or has come
    DropPieceTask::Moved _newPieces;
};
