#pragma once

#include "puzzle/view/pieces/ColoredPiece.h"

// Counts the golden shutters down when it is erased.
class DiamondPiece : public ColoredPiece {
public:
    void setAsset2(const Textures& textures) override { addContainer(textures); }
    void vanish(double wait = 0, bool isMute = false) override;

protected:
    unsigned currentMode() const override;
};
