/*
 * Flies a picture through the centers of cells as one serial tween. fly() turns the picture, adds
 * a step for each leg that billFlight returns, and lets flyOn carry it beyond the last one. The
 * tweens move the picture's corner, so centers first pass through cornerAt. Both ways of flying
 * finish in end().
 */
#include "session/effects/RocketEffect.h"

#include <numbers>

#include "puzzle/screen/IGameSound.h"
#include "session/effects/BillFlight.h"

namespace {

// How the picture lies for a direction, and how far its corner stands from the middle of a cell.
struct Look {
    int frame;
    double rotation;
    double cornerX, cornerY;
};

Look lookOf(int direction) {
    constexpr double TILT = std::numbers::pi / 6, LENGTH = 175.5, BREADTH = 73.5;
    switch (direction) {
    case 0: return {2, 0, -66 / 2.0, -172.5 / 2};
    case 180: return {3, 0, -66 / 2.0, -172.5 / 2};
    case 60: return {0, -TILT, -LENGTH / 2, -BREADTH / 2 + 38};
    case 240: return {1, -TILT, -LENGTH / 2 - 4, -BREADTH / 2 + 46};
    case 120: return {0, TILT, -LENGTH / 2 + 40, -BREADTH / 2 - 36};
    default: return {1, TILT, -LENGTH / 2 + 32, -BREADTH / 2 - 38};
    }
}

// The offset depends on the direction: for 0 the corner lies 33 left of the center and 86.25 above
// it.
Point cornerAt(Point center, int direction) {
    const Look look = lookOf(direction);
    return {center.x + look.cornerX, center.y + look.cornerY};
}

}  // namespace

void RocketEffect::face(int direction) {
    const Look look = lookOf(direction);
    setCurrentFrame(look.frame);
    readjustSize();
    setScale(1.5);
    setRotation(look.rotation);
}

void RocketEffect::fly(int direction, Point from, const std::vector<Point>& path) {
    face(direction);
    Point at = cornerAt(from, direction);
    moveTo(at.x, at.y);
    // Without cells there is no last leg whose way and pace could be carried on.
    if (path.empty()) {
        billFlight::flyOut(*this, at, direction)->onComplete(*this, [this] { end(); })->play();
        return;
    }

    std::vector<TweenPtr> steps;
    Point way;
    double seconds = 0;
    Point before = from;
    for (const billFlight::Leg& leg : billFlight::legs(direction, path)) {
        if (leg.isTurned) {
            // A turn changes the corner's offset, so the corner is worked out again around the
            // center where the last leg ended.
            at = cornerAt(before, leg.direction);
            // Captures copies, since this runs in mid-flight, when the loop has long moved `at`
            // on.
            steps.push_back(tween::call(*this, [this, leg, at] {
                face(leg.direction);
                moveTo(at.x, at.y);
                const auto sound = [] { IGameSound::instance().playOneshot("game_mirror"); };
                // Played apart from the main series, so the frame of waiting doesn't hold up the
                // flight.
                tween::serial({tween::waitFrames(1), tween::call(*this, sound)})->play();
            }));
        }
        const Point target = cornerAt(leg.center, leg.direction);
        way = {target.x - at.x, target.y - at.y};
        seconds = leg.seconds;
        steps.push_back(tween::to(*this, {tween::x(target.x), tween::y(target.y)}, seconds));
        at = target;
        before = leg.center;
    }
    // `way` and `seconds` still hold the values of the last leg.
    steps.push_back(billFlight::flyOn(*this, at, way, seconds));
    tween::serial(std::move(steps))->onComplete(*this, [this] { end(); })->play();
}

void RocketEffect::end() {
    removeFromParent();
    restore();
}
