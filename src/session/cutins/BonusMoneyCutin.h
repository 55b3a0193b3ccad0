#pragma once

#include "session/cutins/CutinBase.h"

// The turns that are left become money.
class BonusMoneyCutin : public CutinBase {
public:
    BonusMoneyCutin();
    TweenPtr show() override;
};
