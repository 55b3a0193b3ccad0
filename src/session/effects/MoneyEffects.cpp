/*
 * Prepares three money effects for MovingEffect. The constructors fix the frame pace, and
 * setUpMotion readies the motion when an effect starts. Coins and bills get a random pace and
 * first frame, so that a shower doesn't flicker in unison.
 */
#include "session/effects/MoneyEffects.h"

#include <cmath>

CoinEffect::CoinEffect(std::vector<TexturePtr> textures, double framesPerSecond)
    : MovingEffect(std::move(textures), framesPerSecond) {
    _frameStep = 0.002 + 0.025 * rnd();
    showRandomFrame();
}

void CoinEffect::setUpMotion(const EffectOptions&) {
    boundToField();
    motion().init(*this);
}

BillEffect::BillEffect(std::vector<TexturePtr> textures, double framesPerSecond)
    : MovingEffect(std::move(textures), framesPerSecond) {
    _frameStep = 0.002 + 0.015 * rnd();
    showRandomFrame();
}

void BillEffect::setUpMotion(const EffectOptions&) {
    boundToField();
    motion().init(*this);
}

FollowParticleEffect::FollowParticleEffect(std::vector<TexturePtr> textures, double framesPerSecond)
    : MovingEffect(std::move(textures), framesPerSecond) {
    _frameStep = 0;
}

void FollowParticleEffect::setUpMotion(const EffectOptions& options) {
    if (!options.flight) return;
    const EffectFlight& flight = *options.flight;
    // The destination comes before init, which derives the way and the swing from it.
    motion().destX = flight.to.x;
    motion().destY = flight.to.y;
    motion().init(*this);
    // These follow init because it resets them.
    motion().totalFrame = flight.totalFrame;
    if (flight.upDown <= 0) motion().noiseR = -motion().noiseR;
    motion().delayCount = flight.delayCount;
    centerPivot();
    setCurrentFrame(flight.colorId);
    // Later members are smaller: with scaleRatio 0.4, member 0 gets the full baseScale, member 3
    // gets 0.4 + 0.6 * 0.25 = 0.55 of it.
    const double share = (6 - flight.memberIndex) / 6.0;
    setScale((flight.scaleRatio + (1 - flight.scaleRatio) * share * share) * flight.baseScale);
}
