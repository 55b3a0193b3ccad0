#pragma once

#include "session/effects/motions/BaseMotion.h"

// A large star that swells, turns and shrinks.
class BigStarMotion : public BaseMotion {
public:
    void init(EffectBase& effect) override;

protected:
    void step(EffectBase& effect) override;
};
