/*
 * Throws a burst of small stars from one point, lets them fall and removes itself when the last is
 * gone. run puts the effect into a layer; the constructor gives each particle its random course,
 * and onFrame moves them by fixed steps for each frame. spinIn stands apart from this: it builds a
 * tween for a single star, which the caller has to play.
 */
#include "ui/RateStarEffect.h"

#include <algorithm>
#include <cmath>

#include "data/Param.h"
#include "devkit/MathUtil.h"
#include "media/TextureManager.h"
#include "platform/flow/RunLoop.h"

namespace {

constexpr int PARTICLES = 70;
constexpr double GRAVITY = 0.9, GROWTH = 0.1;  // for each frame
constexpr double SPIN = 0.5;                   // seconds

}  // namespace

void RateStarEffect::run(Sprite& layer, Point place) {
    layer.create<RateStarEffect>().moveTo(place.x, place.y);
}

void RateStarEffect::runSome(Sprite& layer, Point place, double spread) {
    run(layer, place);
    // With the one at the place itself this makes four bursts, 280 particles in all.
    for (int i = 0; i < 3; ++i) {
        run(layer, {place.x + MathUtil::range(-spread, spread), place.y + MathUtil::range(-spread, spread)});
    }
}

TweenPtr RateStarEffect::spinIn(DisplayObject& star) {
    // The starting pose is set when the tween gets here, not when it is built, so the star keeps
    // its look until then.
    const auto begin = [&star] {
        star.setVisible(true);
        star.setScale(0);
        star.setRotation(-MathUtil::PI);
    };
    const TweenPtr turn = tween::to(star, {tween::rotation(0)}, SPIN);
    const TweenPtr pop = tween::serial({tween::to(star, {tween::scale(1.3)}, SPIN / 2, easing::quartOut),
                                        tween::to(star, {tween::scale(1)}, SPIN / 2, easing::quartIn)});
    return tween::serial({tween::call(star, begin), tween::parallel({turn, pop})});
}

RateStarEffect::RateStarEffect() {
    setTouchable(false);
    for (int i = 0; i < PARTICLES; ++i) {
        // Speed is in units for each frame. Splitting it by cosine and sine spreads the stars over
        // a full circle.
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
        // A star that starts upwards with vy at -18 comes to a halt after 20 frames and then
        // falls.
        particle.vy += GRAVITY;
        image.setRotation(image.rotation() + particle.spin);
        // Growing by 0.1 for each frame, a star with a target of 1.2 is full after 12 frames.
        image.setScale(std::min(image.scaleX() + GROWTH, particle.targetScale));
        image.moveTo(image.x() + particle.vx, image.y() + particle.vy);
    }
    // y counts from the burst's own place, not from the top of the layer. Gravity brings every
    // particle past this limit in the end.
    std::erase_if(_particles, [](const Particle& particle) { return particle.image->y() >= Param::CONTENT_H; });
    // The parent gives up the effect here, so nothing may touch it afterwards.
    if (_particles.empty() && parent()) parent()->releaseChild(*this);
}
