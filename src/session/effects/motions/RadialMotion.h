#pragma once

#include "session/effects/motions/BaseMotion.h"

// The common start of what flies away from a point.
class RadialMotion : public BaseMotion {
public:
    void init(EffectBase& effect) override;

protected:
    bool endBeyondBounds(EffectBase& effect);  // the top counts too

    double _rad = 0;  // the direction
    double _pow = 1.6;

private:
    static inline int index = 0;
};
