#pragma once

#include "session/effects/motions/BaseMotion.h"

// Shows each frame for one step, once.
class SpriteSheetMotion : public BaseMotion {
public:
    void init(EffectBase& effect) override;

protected:
    void step(EffectBase& effect) override;
};
