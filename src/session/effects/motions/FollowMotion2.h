#pragma once

#include "platform/drawing/Geometry.h"
#include "session/effects/motions/BaseMotion.h"

// Flies along an arc to a destination.
class FollowMotion2 : public BaseMotion {
public:
    void init(EffectBase& effect) override;

    double destX = 0, destY = 0;
    int totalFrame = 30;
    double noiseR = 60;  // how far it swings out; the sign chooses the side

protected:
    void step(EffectBase& effect) override;

private:
    int _time = 0;
    Point _flight, _side;
};
