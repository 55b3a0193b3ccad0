#pragma once

#include "platform/drawing/TextField.h"
#include "puzzle/view/pieces/ColoredPiece.h"

// Gives turns or seconds, or takes them. `turn` is the value.
class EnergyPiece : public ColoredPiece {
public:
    EnergyPiece() { isEraseAtBottom = true; }

    void setAsset2(const Textures& textures) override;
    void initialize(bool stopAll = true) override;
    void setTurn(unsigned code, bool isSaved = false) override;
    void vanish(double wait = 0, bool isMute = false) override;
    void setConditionItem() override;

protected:
    unsigned currentMode() const override;
    bool isWelcome() const override { return turn > 0; }

private:
    void fly(double wait);  // to the counter in the footer

    TextField _label{100, 44, "1", "turnPieceFont1"};
    FrameClip _unit{{}};
};
