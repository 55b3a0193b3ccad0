#pragma once

#include "session/effects/EffectBase.h"
#include "session/effects/motions/BigParticleMotion.h"
#include "session/effects/motions/BigStarMotion.h"
#include "session/effects/motions/BrightCircleMotion.h"
#include "session/effects/motions/BrightMotion.h"
#include "session/effects/motions/PersonParticleMotion.h"
#include "session/effects/motions/SpriteSheetMotion.h"

// A small star that falls and fades. Form 0 comes from the gauge and the footer, form 1 from turned coins.
class StarEffect : public MovingEffect<GravitationalMotion> {
public:
    StarEffect(std::vector<TexturePtr> textures, double framesPerSecond);

protected:
    void setUpMotion(const EffectOptions& options) override;
};

// A colored light of the large announcements: a fountain (0), one that falls into the score (1), or a ring (2).
class BrightStarEffect : public EffectBase {
public:
    using EffectBase::EffectBase;

protected:
    BaseMotion& motion() override { return _isRing ? static_cast<BaseMotion&>(_ring) : _fountain; }
    void setUpMotion(const EffectOptions& options) override;

private:
    bool _isRing = false;
    BrightMotion _fountain;
    BrightCircleMotion _ring;
};

// The glitter of a great person: alone (0), a small ring (1), or one of several who fire together (2).
class PersonParticleEffect : public MovingEffect<PersonParticleMotion> {
public:
    PersonParticleEffect(std::vector<TexturePtr> textures, double framesPerSecond);

protected:
    void setUpMotion(const EffectOptions& options) override;
};

// The glow as a piece evolves.
class BigStarEffect : public MovingEffect<BigStarMotion> {
public:
    using MovingEffect::MovingEffect;

protected:
    void setUpMotion(const EffectOptions& options) override;
};

class BigParticleEffect : public MovingEffect<BigParticleMotion> {
public:
    using MovingEffect::MovingEffect;

protected:
    void setUpMotion(const EffectOptions& options) override;
};

// A burst of stars, played once.
class RadialStarEffect : public MovingEffect<SpriteSheetMotion> {
public:
    using MovingEffect::MovingEffect;

protected:
    void setUpMotion(const EffectOptions&) override { motion().init(*this); }
};
