#pragma once

#include "puzzle/view/DropPiece.h"

class FrameAnimationResource;

// Gives turns or seconds, or takes them. `turn` is the value.
class EnergyPiece : public DropPiece {
public:
    EnergyPiece() { isEraseAtBottom = true; }

    void setAsset2(const Textures& textures) override;
    void initialize(bool stopAll = true) override;
    void setTurn(unsigned code);
    void changeColor(int color) override;
    void changeRandomColor();  // the caller sets the mode
    void vanish(double wait = 0, bool isMute = false) override;
    void setConditionItem() override;

private:
    void fly(double wait);  // to the counter in the footer
};
