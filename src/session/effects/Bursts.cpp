/*
 * Builds showers of effects from points and timed calls. Points, such as those of a ring, go to
 * fireShuffled, which visits them in random order; firework throws two effects at one place and
 * reports each through a callback.
 */
#include "session/effects/Bursts.h"

#include <cmath>
#include <numbers>

#include "devkit/brambletoft/ArrayUtil.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/screen/IEffectManager.h"

namespace bursts {

std::vector<Point> ring(int count, Point center, double radiusX, double radiusY) {
    std::vector<Point> points;
    for (int i = 0; i < count; ++i) {
        // With a count of 4 the points lie right, below, left and above; a count of 0 gives none.
        const double angle = 2 * std::numbers::pi * i / count;
        points.push_back({center.x + radiusX * std::cos(angle), center.y + radiusY * std::sin(angle)});
    }
    return points;
}

void fireShuffled(Owner& owner, const std::vector<Point>& places, double interval, std::function<void(Point)> fire) {
    std::vector<TweenPtr> steps;
    for (const Point place : places) {
        // Call and pause form one step, so shuffling cannot part them.
        steps.push_back(tween::serial({tween::call(owner, [place, fire] { fire(place); }), tween::wait(interval)}));
    }
    tween::serial(brambletoft::ArrayUtil::getShuffleArray(std::move(steps)))->play();
}

void firework(Owner& owner, Sprite& layer, Point place, int setUpId, std::function<void()> thrown) {
    // Added light would be white before a sky.
    IEffectManager::instance().fire(GameSubTextureID::EFFECT_PARTICLE_COLOR_STAR, {place.x, place.y + 20}, 8,
                                    {.layer = &layer, .setUpId = setUpId, .blendMode = "normal"});
    // Has to run before the callback is moved into the delayed call.
    thrown();
    tween::delayedCall(owner, 0.3, [place, layer = Ref<Sprite>(layer), thrown = std::move(thrown)] {
        // The owner may outlive the layer, so the layer is held by a reference that can turn null.
        if (!layer) return;
        IEffectManager::instance().fire(GameSubTextureID::EFFECT_RADIAL_STAR, {place.x - 43, place.y - 243}, 1,
                                        {.layer = layer.get()});
        thrown();
    });
}

}  // namespace bursts
