#pragma once

#include "session/effects/motions/GravitationalMotion.h"

// A ring of seventeen lights that bursts, floats and twinkles.
class BrightCircleMotion : public GravitationalMotion {
public:
    void init(EffectBase& effect) override;

protected:
    void step(EffectBase& effect) override;

private:
    static inline int index = 1;  // of the next direction, over all effects
};
