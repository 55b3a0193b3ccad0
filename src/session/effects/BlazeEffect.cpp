/*
 * Carries a flame along the cells of a path, then out of the picture and back to its pool. The
 * flight is one series of tweens made from the legs of BillFlight, while the fading runs beside it
 * as tweens of its own.
 */
#include "session/effects/BlazeEffect.h"

#include <numbers>

#include "session/effects/BillFlight.h"

namespace {

constexpr double GLOW = 0.4;

}  // namespace

BlazeEffect::BlazeEffect(TexturePtr texture) : ImageResource(std::move(texture)) {
    setScaleX(66.0 / 256);
    setScaleY(2.5);
    setAlpha(0);
    setTouchable(false);
}

void BlazeEffect::face(int direction) {
    constexpr double TURN = std::numbers::pi / 3;
    // Set anew on each call, as some cases change just one coordinate and a turn must not keep the
    // pivot of the direction before.
    setPivot(128, 286);
    switch (direction) {
    // The rotation is the direction plus 180 degrees: 0 gives 180, and 60 gives 240, written as
    // -120.
    case 0: setRotation(3 * TURN); break;
    case 180:
        setPivotY(281);
        setRotation(0);
        break;
    case 60:
        setPivot(108, 276);
        setRotation(-2 * TURN);
        break;
    case 240:
        setPivotX(143);
        setRotation(TURN);
        break;
    case 120:
        setPivotX(113);
        setRotation(-TURN);
        break;
    default:
        setPivotX(143);
        setRotation(2 * TURN);
        break;
    }
}

void BlazeEffect::fly(int direction, Point from, const std::vector<Point>& path) {
    face(direction);
    moveTo(from.x, from.y);
    setAlpha(0);
    const auto glow = [this](double seconds) { tween::to(*this, {tween::alpha(GLOW)}, seconds)->play(); };
    glow(0.3);
    if (path.empty()) {
        billFlight::flyOut(*this, from, direction)->onComplete(*this, [this] { end(); })->play();
        return;
    }

    std::vector<TweenPtr> steps;
    Point at = from, way;
    double seconds = 0;
    for (const billFlight::Leg& leg : billFlight::legs(direction, path)) {
        if (leg.isTurned) {
            // A call within the series, so that the flame turns on reaching the cell before, not
            // while the list is built.
            steps.push_back(tween::call(*this, [this, leg, glow] {
                face(leg.direction);
                setAlpha(0);
                glow(0.15);
            }));
        }
        way = {leg.center.x - at.x, leg.center.y - at.y};
        seconds = leg.seconds;
        steps.push_back(tween::to(*this, {tween::x(leg.center.x), tween::y(leg.center.y)}, seconds));
        at = leg.center;
    }
    // Way and seconds are still those of the last leg; the path has at least one here.
    steps.push_back(billFlight::flyOn(*this, at, way, seconds));
    tween::serial(std::move(steps))->onComplete(*this, [this] { end(); })->play();
}

void BlazeEffect::end() {
    // Comes first, so that no tween still moves or fades a flame that is back in its pool.
    tween::stopAll(*this);
    removeFromParent();
    restore();
}
