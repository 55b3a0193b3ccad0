#pragma once

#include "puzzle/view/DropPiece.h"

// Counts the golden shutters down when it is erased.
class DiamondPiece : public DropPiece {
public:
    void setAsset2(const Textures& textures) override;
    void initialize(bool stopAll = true) override;
    void changeColor(int color) override;
    void changeRandomColor();  // the caller sets the mode
    void vanish(double wait = 0, bool isMute = false) override;
};
