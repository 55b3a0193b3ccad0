#pragma once

#include "session/effects/motions/BaseMotion.h"

// A flash of light that swells and is gone.
class BigParticleMotion : public BaseMotion {
public:
    void init(EffectBase& effect) override;

protected:
    void step(EffectBase& effect) override;
};
