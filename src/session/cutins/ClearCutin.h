/*
 * The pictures are created in the order of their declaration, which also stacks them, from the
 * light at the back to the hero in front.
 */
#pragma once

#include "session/cutins/CutinBase.h"

// The stage is cleared.
class ClearCutin : public CutinBase {
public:
    TweenPtr show() override;

private:
    FrameClip& _light = addAround("golden_light", {});
    FrameClip& _first = addAround("gameClear_1", {});
    FrameClip& _second = addAround("gameClear_2", {});
    FrameClip& _hero = addPicture("hero_yen_smile", {});
};
