#pragma once

#include "session/effects/EffectBase.h"
#include "session/effects/motions/FlipMotion.h"
#include "session/effects/motions/SmokeMotion.h"
#include "session/effects/motions/SparkMotion.h"

// The burning fuse of a dynamite, until it is stopped.
class SparkEffect : public MovingEffect<SparkMotion> {
public:
    SparkEffect(std::vector<TexturePtr> textures, double framesPerSecond);

protected:
    void setUpMotion(const EffectOptions& options) override;
};

// A puff of smoke; form 2 comes later, higher and slower.
class SmokeEffect : public MovingEffect<SmokeMotion> {
public:
    SmokeEffect(std::vector<TexturePtr> textures, double framesPerSecond);

protected:
    void setUpMotion(const EffectOptions& options) override;
};

// The flash of a tile that turns over.
class FlipEffect : public MovingEffect<FlipMotion> {
public:
    using MovingEffect::MovingEffect;

protected:
    void setUpMotion(const EffectOptions& options) override;
};

// A chunk of stone or brick, thrown more or less high by its form.
class LockEffect : public MovingEffect<GravitationalMotion> {
public:
    using MovingEffect::MovingEffect;

protected:
    void setUpMotion(const EffectOptions& options) override;
};

// One of the six shards of a glass; its index is the side on which it lay.
class GlassEffect : public MovingEffect<GravitationalMotion> {
public:
    using MovingEffect::MovingEffect;

protected:
    void setUpMotion(const EffectOptions& options) override;
};
