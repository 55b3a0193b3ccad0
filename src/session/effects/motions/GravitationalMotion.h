#pragma once

#include "session/effects/motions/BaseMotion.h"

// Thrown up, pulled down: coins, debris, stars.
class GravitationalMotion : public BaseMotion {
public:
    void init(EffectBase& effect) override;

    double g = 0.6;

protected:
    void step(EffectBase& effect) override;
    void fall(EffectBase& effect);
};
