#pragma once

#include "puzzle/view/pieces/PieceBase.h"
#include "puzzle/view/pieces/Turning.h"

// Lets a chain through its open sides only.
class FencePiece : public PieceBase {
public:
    bool enableRotate = false;  // it turns at the end of every turn
    unsigned fenceType = 0;     // 0 to 6

    void dispose() override;
    void evolve(bool isEffect = true, double wait = 0) override;  // takes everything from its code
    void rotate();                                                // the caller writes the new code into the grid
    bool existSlot(int side) const;                               // whether a side is open, clockwise from 0, the top
    void updateSwing(MapItemData& cell) override;

private:
    unsigned _slots = 0;  // one bit for each open side
    Turning _turning;
};
