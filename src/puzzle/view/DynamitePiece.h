#pragma once

#include "puzzle/view/DropPiece.h"

// Counts down by one at the end of every turn. `turn` is the count.
class DynamitePiece : public DropPiece {
public:
    bool enabled = true;  // false once the count has run out

    void setAsset2(const Textures& textures) override;
    void initialize(bool stopAll = true) override;
    void restore() override;
    void dispose() override;

    void setTurn(unsigned code);
    void countDown();
    void countUp(int n = 5);
    void changeColor(int color) override;
    void changeRandomColor();  // the caller sets the mode
    void vanish(double wait = 0, bool isMute = false) override;  // explodes at once
    void setConditionItem() override;

    void startLoop(int count);  // the pulse of the last two turns
    void stopLoop();
    void stopAngry();  // takes the glow off

private:
    void updateCount();
    void countMotion();

    TweenPtr _loopTween;
};
