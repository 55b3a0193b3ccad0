#pragma once

#include "puzzle/view/pieces/LockPiece.h"
#include "puzzle/view/pieces/Turning.h"

// Turns the six cells around it at the end of every turn.
class CarouselPiece : public LockPiece {
public:
    unsigned fenceType = 0;

    void dispose() override;
    void evolve(bool isEffect = true, double wait = 0) override;
    void rotate(int way = 1);  // one step; negative is counter-clockwise. The caller writes the new code into the grid.

private:
    Turning _turning;
};
