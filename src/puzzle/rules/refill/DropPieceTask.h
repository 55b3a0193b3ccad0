#pragma once

#include <vector>

#include "puzzle/rules/cycle/Task.h"
#include "puzzle/view/pieces/DropPiece.h"

// Lets everything fall that can, each column by its own gravity. What leaves the field at its edge is gone.
class DropPieceTask : public Task {
public:
    using Moved = std::vector<DropPiece*>;

    // Moves one piece on from a cell as far as it falls, and lists it when it moved.
    static void setNextPos(DropPiece& piece, int xId, int yId, Moved& moved, bool normalG);

protected:
    void act() override;

private:
    static void leaveField(DropPiece& piece, int xId, int yId, Moved& moved, bool normalG);
};
