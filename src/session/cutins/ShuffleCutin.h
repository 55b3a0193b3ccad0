#pragma once

#include "session/cutins/CutinBase.h"

// The board is about to be shuffled: arrows turn about the word.
class ShuffleCutin : public CutinBase {
public:
    ShuffleCutin();

    void setMessage(bool enableSubMessage) { _sub.setVisible(enableSubMessage); }  // why that is
    TweenPtr show() override;

private:
    Sprite _largeArrows, _smallArrows;
    FrameClip& _sub = addPicture("shuffle_sub", {-184, 42});
};
