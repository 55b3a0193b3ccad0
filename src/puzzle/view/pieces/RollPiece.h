#pragma once

#include "puzzle/view/pieces/BasicPiece.h"

// The floor of a cell; on some stages the player has to flip it.
class RollPiece : public BasicPiece {
public:
    void setAsset2(const Textures& textures) override;
    void dispose() override;

    void onTouchMotion() override {}
    void onTouchOutMotion() override {}
    void vanish(double = 0, bool = false) override {}

    void powerUp();                         // look and hit points as its code says
    void damage(double wait = 0) override;  // one flip
    void updateSwing(MapItemData& cell) override;

private:
    void flip(int frame, double wait);

    TweenPtr _flipTween;
};
