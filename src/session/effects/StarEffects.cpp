/*
 * Adapts the motions to the stars and lights of the session. A setUpMotion runs the motion's init
 * and adjusts its values, with setUpId choosing between variants. The order matters, because init
 * overwrites many fields while some motions read their flags during it.
 */
#include "session/effects/StarEffects.h"

#include "data/Param.h"
#include "platform/data/Numbers.h"

StarEffect::StarEffect(std::vector<TexturePtr> textures, double framesPerSecond)
    : MovingEffect(std::move(textures), framesPerSecond) {
    _frameStep = 0;
}

void StarEffect::setUpMotion(const EffectOptions& options) {
    GravitationalMotion& move = motion();
    // Must come first: it switches the boundary on and the fading off, and draws the speeds that
    // are scaled below.
    move.init(*this);
    move.enableBoundary = false;
    move.dr = 0.2 + 0.1 * rnd();
    // From 1, the counter drops below 0.05 in the 74th step.
    move.da = -0.013;
    move.fadeOut = true;
    setPivot(15, 15);
    const bool fromCoin = options.setUpId == 1;
    setScale(fromCoin ? 0.6 + 0.6 * rnd() : 0.6);
    move.dx *= fromCoin ? 1.2 : 0.5;
    move.dy *= fromCoin ? 0.4 : 0.25;
    move.g *= fromCoin ? 0.3 : 0.15;
}

void BrightStarEffect::setUpMotion(const EffectOptions& options) {
    // Set before motion() is called, which picks the ring or the fountain by it.
    _isRing = options.setUpId == 2;
    BaseMotion& move = motion();
    move.init(*this);
    move.bottom = Param::CONTENT_H;
    move.right = 640;
    move.left = -fieldX();
    move.enableBoundary = true;
    move.type = options.setUpId;
    setPivot(15, 15);
    setScale(1);
    showRandomFrame();
}

PersonParticleEffect::PersonParticleEffect(std::vector<TexturePtr> textures, double framesPerSecond)
    : MovingEffect(std::move(textures), framesPerSecond) {
    _frameStep = 0;
}

void PersonParticleEffect::setUpMotion(const EffectOptions& options) {
    PersonParticleMotion& move = motion();
    boundToField();
    move.top = -200;
    setScale(1);
    setPivot(30, 30);
    // The three flags precede init, which chooses distance, speed and delay by them.
    move.isChangePieceEffect = options.setUpId == 1;
    move.isManyPersons = options.setUpId == 2;
    move.isFirePerson = options.radius <= 0;
    move.init(*this);
    // After init, which clears the duration and picks the direction that setRadius needs.
    if (options.duration > 0) move.duration = toInt(options.duration);
    if (options.radius > 0) move.setRadius(*this, options.radius);
}

void BigStarEffect::setUpMotion(const EffectOptions& options) {
    setPivot(82.5, 82.5);
    motion().init(*this);
    if (options.setUpId == 2) {
        setScale(0.85);
        return;
    }
    motion().scale = 0.8;
    motion().dscale = 0.005;
    setScale(0.3);
}

void BigParticleEffect::setUpMotion(const EffectOptions&) {
    setPivot(55, 55);
    motion().init(*this);
    // The first step gives 0.1 + 0.135 = 0.235; the scale peaks at 0.775 and falls below 0 in step
    // 20.
    motion().scale = 0.1;
    motion().dscale = 0.15;
    setScale(0);
}
