/*
 * Declares a gravitational motion that ends by shrinking or by leaving the bounds.
 */
#pragma once

#include "session/effects/motions/GravitationalMotion.h"

// Drifts, then shrinks away.
class SmokeMotion : public GravitationalMotion {
public:
    void init(EffectBase& effect) override;

protected:
    void step(EffectBase& effect) override;
};
