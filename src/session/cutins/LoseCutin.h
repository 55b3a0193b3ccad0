#pragma once

#include "session/cutins/CutinBase.h"

// The play is lost. It stays on the screen.
class LoseCutin : public CutinBase {
public:
    TweenPtr show() override;

private:
    FrameClip& _title = addAround("zannen_1", {});
    FrameClip& _figure = addPicture("tutorial_tobbin_05_sad", {37, REST_Y});

    static constexpr double REST_Y = 100;
};
