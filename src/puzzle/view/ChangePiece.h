#pragma once

#include "puzzle/view/DropPiece.h"

// Erased, it gives way to a new piece that chance picks.
class ChangePiece : public DropPiece {
public:
    void setAsset2(const Textures& textures) override;
    void initialize(bool stopAll = true) override;
    void changeColor(int color) override;
    void changeRandomColor();  // the caller sets the mode
    void vanish(double wait = 0, bool isMute = false) override;
};
