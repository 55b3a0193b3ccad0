#pragma once

#include "puzzle/view/pieces/PieceBase.h"

// A padlock that only a key opens.
class WallPiece : public PieceBase {
public:
    void initialize(bool stopAll = true) override;
    void evolve(bool = true, double = 0) override {}
    void unLock(double wait = 0);
};
