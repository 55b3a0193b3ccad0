#pragma once

#include "puzzle/view/pieces/LockPiece.h"

// Turns the lines of bills aside.
class MirrorPiece : public LockPiece {
public:
    void initialize(bool stopAll = true) override;
    void dispose() override;
    void unLock(double wait = 0) override;  // breaks and falls

private:
    void startGlint();
    void stopGlint();
    void beginCycle();
    void glint();

    TweenPtr _glint;
    double _time = 0;  // seconds in the cycle
    double _delay = 0;
};
