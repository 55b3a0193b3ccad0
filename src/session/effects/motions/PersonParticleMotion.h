#pragma once

#include "session/effects/motions/RadialMotion.h"

// The glitter around a great person: the first seven float close by and twinkle, the others fly out of the picture.
class PersonParticleMotion : public RadialMotion {
public:
    void init(EffectBase& effect) override;
    void setRadius(EffectBase& effect, double value);  // starts on a ring instead

    static void restart() { index = 0; }  // before each burst, so that it fans out evenly

    bool isChangePieceEffect = false;
    bool isManyPersons = false;
    bool isFirePerson = true;

protected:
    void step(EffectBase& effect) override;

private:
    static inline int index = 0;

    bool _isNear = false;
    double _baseScale = 1;
};
