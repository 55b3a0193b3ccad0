#pragma once

#include "session/cutins/Backdrop.h"
#include "session/cutins/CutinBase.h"

// Not a coin is left on the board.
class AllEraseCutin : public CutinBase {
public:
    AllEraseCutin();
    TweenPtr show() override;

private:
    void celebrate();

    Backdrop _bg;
    FrameClip& _main = addAround("allErase_main", {});
    FrameClip& _sub = addAround("allErase_sub", {0, 92});
};
