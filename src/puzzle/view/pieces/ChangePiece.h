#pragma once

#include "puzzle/view/pieces/ColoredPiece.h"

// Erased, it gives way to a new piece that chance picks.
class ChangePiece : public ColoredPiece {
public:
    void setAsset2(const Textures& textures) override;
    void initialize(bool stopAll = true) override;
    void vanish(double wait = 0, bool isMute = false) override;

protected:
    unsigned currentMode() const override;
};
