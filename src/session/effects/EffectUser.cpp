/*
 * Fires celebrations through the shared EffectManager and drives it from the frame event. Whatever
 * throws an effect calls start, which listens for frames once; onFrame updates until the list is
 * empty, then stops listening and reports completion.
 */
#include "session/effects/EffectUser.h"

#include "data/Param.h"
#include "devkit/MathUtil.h"
#include "platform/flow/RunLoop.h"
#include "puzzle/model/GameSubTextureID.h"
#include "session/effects/Bursts.h"
#include "session/effects/EffectManager.h"

namespace {

constexpr double RADIUS = 250, BELOW_CENTER = 80;  // of the fireworks

void fire(std::string_view id, Sprite& layer, Point place, std::string_view blendMode, int count = 1, int setUpId = 0) {
    EffectManager::instance().fire(id, place, count, {.layer = &layer, .setUpId = setUpId, .blendMode = blendMode});
}

}  // namespace

EffectUser& EffectUser::instance() {
    static EffectUser user;
    return user;
}

void EffectUser::radialEffect(Sprite& layer, Point place, std::string_view blendMode) {
    fire(GameSubTextureID::EFFECT_RADIAL_STAR, layer, {place.x - 43, place.y - 43}, blendMode, 1, 2);
    start();
}

void EffectUser::radialEffects(Sprite& layer, Point center, int count, Point spread, std::string_view blendMode) {
    for (int i = 0; i < count; ++i) {
        // A center of 300 with a spread of 50 gives places from 250 to 350.
        radialEffect(layer,
                     {center.x + MathUtil::range(-spread.x, spread.x), center.y + MathUtil::range(-spread.y, spread.y)},
                     blendMode);
    }
}

void EffectUser::colorStarEffect(Sprite& layer, Point place, std::string_view blendMode) {
    fire(GameSubTextureID::EFFECT_PARTICLE_COLOR_STAR, layer, place, blendMode, 8);
    start();
}

void EffectUser::diamondEffect(Sprite& layer, Point place, std::string_view blendMode) {
    fire(GameSubTextureID::EFFECT_BIG_PARTICLE, layer, place, blendMode);
    start();
}

void EffectUser::kirakiraEffect(Sprite& layer, Point place, const Glitter& glitter) {
    EffectManager& effects = EffectManager::instance();
    // Before the firing, so that the new particles begin from the restarted state.
    effects.restartPersonParticles();
    effects.fire(GameSubTextureID::EFFECT_DIAGONAL_PARTICLE, place, glitter.particles,
                 {.layer = &layer, .setUpId = 1, .radius = glitter.radius, .blendMode = glitter.blendMode});
    start();
}

void EffectUser::autoDiamondEffect(Sprite& layer, Point center, double radiusX, double radiusY, int particles,
                                   double interval) {
    // The layer is also the owner of the timed steps, which end with it; the callback may
    // therefore hold it by reference.
    bursts::fireShuffled(layer, bursts::ring(particles, center, radiusX, radiusY), interval,
                         [this, &layer](Point place) { diamondEffect(layer, place); });
}

void EffectUser::simpleFireWorks(Sprite& layer, int count, double interval) {
    const Point center{Param::CONTENT_W / 2.0, Param::CONTENT_H / 2.0 + BELOW_CENTER};
    bursts::fireShuffled(layer, bursts::ring(count, center, RADIUS, RADIUS), interval, [this, &layer](Point place) {
        // Passed on as the callback, so frames run again for the later star even if the first
        // lights have ended by then.
        bursts::firework(layer, layer, place, 0, [this] { start(); });
    });
}

void EffectUser::removeAll() {
    // Ends all effects of the shared manager, not just those fired here. A running listener stays
    // until the next frame, which finds the list empty and reports completion.
    EffectManager::instance().removeAll();
}

void EffectUser::start() {
    // Sets the flag and reads its old value at once, so many bursts share one listener.
    if (std::exchange(_isRunning, true)) return;
    RunLoop::instance().addEventListener(RunLoop::ENTER_FRAME, *this, &EffectUser::onFrame);
}

void EffectUser::onFrame() {
    EffectManager& effects = EffectManager::instance();
    // An effect that ends in one frame is dropped in the next, and completion follows in the one
    // after.
    if (effects.numEffects() > 0) return effects.update();
    // Flag and listener are cleared before the event, so that a handler can start a new
    // celebration at once.
    _isRunning = false;
    RunLoop::instance().removeEventListener(RunLoop::ENTER_FRAME, *this, &EffectUser::onFrame);
    dispatchEventWith(COMPLETE);
}
