#pragma once

#include "session/effects/motions/GravitationalMotion.h"

// Rises a little and is gone after a count.
class FlipMotion : public GravitationalMotion {
protected:
    void step(EffectBase& effect) override;
};
