#pragma once

#include "session/effects/motions/RadialMotion.h"

// Short streaks in random directions from a burning fuse, one after the other until it is stopped.
class SparkMotion : public RadialMotion {
public:
    void init(EffectBase& effect) override;

protected:
    void step(EffectBase& effect) override;

private:
    void beginStreak(EffectBase& effect);
};
