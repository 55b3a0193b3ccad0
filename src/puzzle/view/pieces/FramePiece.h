#pragma once

#include "puzzle/view/pieces/PieceBase.h"

// The frame of a cell that falls away after some erasures; it blinks when few are left.
class FramePiece : public PieceBase {
public:
    void initialize(bool stopAll = true) override;
    void restore() override;
    void updateSwing(MapItemData& cell) override;

private:
    void blink(double seconds);
    void stopBlink();

    TweenPtr _blink;
};
