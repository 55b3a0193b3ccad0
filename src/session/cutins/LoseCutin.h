#pragma once

#include "session/cutins/CutinBase.h"

// The play is lost. It stays on the screen.
class LoseCutin : public CutinBase {
public:
    LoseCutin();

    TweenPtr show() override;

private:
    FrameClip& _title = addAround("zannen_1", {});
    Sprite& _place = create<Sprite>();  // above the edge of the footer, from behind which he looks
    FrameClip& _figure = addPicture("tutorial_tobbin_05_sad", {});
};
