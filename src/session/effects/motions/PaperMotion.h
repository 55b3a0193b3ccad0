#pragma once

#include "session/effects/motions/GravitationalMotion.h"

// A bank note: thrown up, then swaying down at a speed that the air allows.
class PaperMotion : public GravitationalMotion {
public:
    void init(EffectBase& effect) override;

protected:
    void step(EffectBase& effect) override;

private:
    double _fastestFall = 2;
    double _sway = 0, _swaySpeed = 0, _swayGain = 0;
};
