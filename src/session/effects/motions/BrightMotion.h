#pragma once

#include "session/effects/motions/GravitationalMotion.h"

// A fountain of eight directions. Type 1 is drawn into the score display as it falls.
class BrightMotion : public GravitationalMotion {
public:
    void init(EffectBase& effect) override;

protected:
    void step(EffectBase& effect) override;

private:
    static inline int index = 1;  // of the next direction, over all effects
};
