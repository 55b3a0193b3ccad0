#pragma once

#include "platform/drawing/FrameClip.h"
#include "puzzle/screen/AbstructGamePartsContainer.h"

// One of the three stars over the score gauge.
class GaugeStar : public AbstructGamePartsContainer {
public:
    void initAchieve();
    void achieve();  // lights it, once

protected:
    void _initialized() override;

private:
    bool _achieved = false;
    Sprite _starBase;  // what pops
    FrameClip* _starImg = nullptr;
};
