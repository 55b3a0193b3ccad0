/*
 * Gives sparks, smoke, flips and chunks their start values. Each setup lets the motion take its
 * defaults from init and then scales or replaces them, mostly at random, so the order of these
 * lines matters. Motions are kept between uses.
 */
#include "session/effects/DebrisEffects.h"

#include <array>
#include <cmath>
#include <numbers>

SparkEffect::SparkEffect(std::vector<TexturePtr> textures, double framesPerSecond)
    : MovingEffect(std::move(textures), framesPerSecond) {
    // With no frame step the base class skips the animation and only moves the picture.
    _frameStep = 0;
}

void SparkEffect::setUpMotion(const EffectOptions&) {
    motion().top = -200;
    motion().left = -100;
    setScale(1);
    setPivot(2, 8);
    motion().init(*this);
}

SmokeEffect::SmokeEffect(std::vector<TexturePtr> textures, double framesPerSecond)
    : MovingEffect(std::move(textures), framesPerSecond) {
    // From 0.003 to about 0.04 s a step; drawn once, so a pooled puff keeps its pace.
    _frameStep = (0.002 + 0.025 * rnd()) * 1.5;
    showRandomFrame();
}

void SmokeEffect::setUpMotion(const EffectOptions& options) {
    SmokeMotion& move = motion();
    move.init(*this);
    move.dx *= 0.3;
    move.dy *= 0.2;
    move.g *= 0.05 + 0.05 * rnd();
    move.left = -fieldX();
    centerPivot();
    move.scale = 0.5 + 0.5 * rnd();
    setScale(move.scale);
    move.delayCount = 10;
    if (options.setUpId != 2) return;
    move.delayCount = 20;
    // On top of the 0.2 above, which leaves 0.04 of the speed from init.
    move.dy *= 0.2;
    move.g *= 0.2;
    move.px += (-1 + 2 * rnd()) * 30;
    // Shifts the start by -50 to +10, mostly upwards.
    move.py += -20 + (-1 + 2 * rnd()) * 30;
}

void FlipEffect::setUpMotion(const EffectOptions&) {
    FlipMotion& move = motion();
    move.init(*this);
    move.enableBoundary = false;
    move.dx = 0;
    move.dy *= 0.1;
    move.g *= 0.1;
    move.da = -0.1;
    move.delayCount = 8;
    setCurrentFrame(0);
}

void LockEffect::setUpMotion(const EffectOptions& options) {
    constexpr std::array<double, 3> HEIGHTS{0.65, 0.9, 0.3};
    boundToField();
    motion().init(*this);
    motion().dr = (-1 + 2 * rnd()) * 0.05;
    // Only forms 0 to 2 exist; at() throws on others.
    motion().dy *= HEIGHTS.at(static_cast<std::size_t>(options.setUpId));
    centerPivot();
}

void GlassEffect::setUpMotion(const EffectOptions& options) {
    GravitationalMotion& move = motion();
    boundToField();
    move.init(*this);
    move.dr = (-1 + 2 * rnd()) * 0.12;
    setScale(1);
    centerPivot();
    // Index 0 flies at 30 degrees, index 4 at 270, straight up, as y grows downwards.
    const double angle = std::numbers::pi / 3 * options.index + std::numbers::pi / 6;
    setRotation(angle - std::numbers::pi / 2);
    move.dx = std::cos(angle) * (1 + 2 * rnd());
    // The two upper shards, 4 and 5, get a fixed strong lift instead of the sine.
    move.dy = options.index == 5 ? -14 - 3 * rnd() : options.index == 4 ? -10 - 3 * rnd() : std::sin(angle) - 5 * rnd();
    move.g = 0.7 + 1.2 * rnd();
}
