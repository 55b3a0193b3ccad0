#pragma once

#include "puzzle/view/pieces/BlockPiece.h"

// A stone, hard stone or brick; stones may fall like pieces.
class LockPiece : public BlockPiece {
public:
    void setAsset2(const Textures& textures) override;
    void evolve(bool isEffect = true, double wait = 0) override;  // shows what its code says
    virtual void unLock(double wait = 0);                         // breaks
    void powerDown(double wait = 0);                              // the first hit of a hard stone
};
