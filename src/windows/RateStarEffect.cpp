/*
 * Throws 70 star images out from one point and lets them fall, spin and grow each frame. The
 * constructor gives each a random course and registers onFrame, which drops those that have fallen
 * far enough and, after the last, has the layer release the effect.
 */
#include "windows/RateStarEffect.h"

#include <algorithm>
#include <cmath>

#include "data/Param.h"
#include "devkit/MathUtil.h"
#include "media/TextureManager.h"
#include "platform/flow/RunLoop.h"

namespace {

constexpr int PARTICLES = 70;
constexpr double GRAVITY = 0.9, GROWTH = 0.1;  // for each frame

}  // namespace

void RateStarEffect::run(Sprite& layer, Point place) {
    layer.create<RateStarEffect>().moveTo(place.x, place.y);
}

RateStarEffect::RateStarEffect() {
    setTouchable(false);
    for (int i = 0; i < PARTICLES; ++i) {
        const double direction = MathUtil::range(0, MathUtil::PI2), speed = MathUtil::range(10, 20);
        Particle& particle = _particles.emplace_back();
        particle.image = TextureManager::instance().createImage("map_level_star");
        particle.vx = speed * std::cos(direction);
        particle.vy = speed * std::sin(direction);
        particle.spin = MathUtil::range(0.05, 0.2);
        particle.targetScale = MathUtil::range(1, 1.5);
        particle.image->setRotation(MathUtil::range(0, MathUtil::PI2));
        particle.image->setScale(0);
        addChild(*particle.image);
    }
    RunLoop::instance().addEventListener(RunLoop::ENTER_FRAME, *this, &RateStarEffect::onFrame);
}

void RateStarEffect::onFrame() {
    for (Particle& particle : _particles) {
        Image& image = *particle.image;
        // A star thrown straight up at 18 loses 0.9 a frame and turns after 20 frames.
        particle.vy += GRAVITY;
        image.setRotation(image.rotation() + particle.spin);
        // Growing by 0.1, a star reaches scale 1 after 10 frames and 1.5 after 15.
        image.setScale(std::min(image.scaleX() + GROWTH, particle.targetScale));
        image.moveTo(image.x() + particle.vx, image.y() + particle.vy);
    }
    // Heights count from the burst's own place, so a star goes CONTENT_H below that.
    std::erase_if(_particles, [](const Particle& particle) { return particle.image->y() >= Param::CONTENT_H; });
    // Must stay last, as the release can end this object.
    if (_particles.empty() && parent()) parent()->releaseChild(*this);
}
