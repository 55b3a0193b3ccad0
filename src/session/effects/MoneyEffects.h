#pragma once

#include "session/effects/EffectBase.h"
#include "session/effects/motions/FollowMotion2.h"
#include "session/effects/motions/PaperMotion.h"

// A small coin flying out of an erased piece.
class CoinEffect : public MovingEffect<GravitationalMotion> {
public:
    CoinEffect(std::vector<TexturePtr> textures, double framesPerSecond);

protected:
    void setUpMotion(const EffectOptions& options) override;
};

// A small bank note fluttering down from an erased piece.
class BillEffect : public MovingEffect<PaperMotion> {
public:
    BillEffect(std::vector<TexturePtr> textures, double framesPerSecond);

protected:
    void setUpMotion(const EffectOptions& options) override;
};

// A coin on its way to a place, or one of the stars that follow it. The frame is the currency.
class FollowParticleEffect : public MovingEffect<FollowMotion2> {
public:
    FollowParticleEffect(std::vector<TexturePtr> textures, double framesPerSecond);

protected:
    void setUpMotion(const EffectOptions& options) override;
};
