/*
 * Adds a sideways swing to an eased way from start to destination.
 */
#include "session/effects/motions/FollowMotion2.h"

#include <cmath>
#include <numbers>

#include "session/effects/EffectBase.h"

namespace {

// Half the way as a sine ease-out, the other half as an ease-in.
double outIn(double share) {
    // Runs from 0 over 1.57 to 3.14, so its sine goes from 0 to 1 and back.
    constexpr double QUARTER = std::numbers::pi / 2;
    return share < 0.5 ? 1.57 * std::sin(2 * share * QUARTER) : 3.14 - 1.57 * std::cos((2 * share - 1) * QUARTER);
}

}  // namespace

void FollowMotion2::init(EffectBase& effect) {
    BaseMotion::init(effect);
    ix = effect.x();
    iy = effect.y();
    _time = 0;
    totalFrame = 30;
    _flight = {destX - ix, destY - iy};
    const double length = std::hypot(_flight.x, _flight.y);
    // The unit vector across the way: (100, 0) gives (0, -1) and a swing of 70. A zero length
    // would divide by zero, so it gets no side.
    _side = length > 0 ? Point{_flight.y / length, -_flight.x / length} : Point{};
    noiseR = length < 100 ? 80 : length < 200 ? 70 : 60;
}

void FollowMotion2::step(EffectBase& effect) {
    if (delayCount > 0) {
        --delayCount;
        return;
    }
    const double share = double(_time) / totalFrame;
    const double forward = std::sin(share * std::numbers::pi / 2), aside = std::sin(outIn(share)) * noiseR;
    const Point way{_flight.x * forward + _side.x * aside, _flight.y * forward + _side.y * aside};
    effect.setRotation(std::atan2(way.y, way.x));
    px = ix + way.x;
    py = iy + way.y;
    effect.moveTo(px, py);
    // Ends after the step with share 1, which lands on the destination; 30 frames make 31 moving
    // steps.
    if (++_time > totalFrame) completeForce(effect);
}
