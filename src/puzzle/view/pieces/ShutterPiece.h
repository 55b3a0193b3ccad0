#pragma once

#include "puzzle/view/pieces/PieceBase.h"

// Closes its cell until the score reaches the stage's threshold.
class ShutterPiece : public PieceBase {
public:
    void evolve(bool = true, double = 0) override {}
    void unlock(double wait = 0);
};
