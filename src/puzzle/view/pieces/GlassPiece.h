#pragma once

#include "puzzle/view/pieces/BlockPiece.h"

// A pane over a cell that takes one to three hits.
class GlassPiece : public BlockPiece {
public:
    void setAsset2(const Textures& textures) override;
    void evolve(bool isEffect = true, double wait = 0) override;  // look and hit points as its code says
    void unLock(double wait = 0);                                 // breaks
    void powerDown(double wait = 0);                              // takes one hit
};
