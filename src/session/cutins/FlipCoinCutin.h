#pragma once

#include <array>

#include "session/cutins/CutinBase.h"

// Coins are about to be turned over: three show how.
class FlipCoinCutin : public CutinBase {
public:
    FlipCoinCutin();
    TweenPtr show() override;

private:
    TweenPtr flip(std::size_t index);

    std::array<FrameClip*, 3> _coins{};
    FrameClip& _title;
};
