/*
 * Works out how a bill travels over a list of cells, turned wherever the next cell lies the other
 * way. Each leg's direction feeds the next one, so turns carry on along the path. The fly
 * functions only build tweens, which the caller plays or puts into a series.
 */
#include "session/effects/BillFlight.h"

#include "platform/drawing/Sprite.h"

namespace {

// A mirror lies behind a step that goes another way than the bill did.
int corrected(int direction, Point from, Point to) {
    // Flips left and right: 300 on a step to the right becomes 60.
    if (to.x > from.x) return direction == 300 ? 60 : direction == 240 ? 120 : direction;
    if (to.x < from.x) return direction == 60 ? 300 : direction == 120 ? 240 : direction;
    // Without a sideways step only straight up and down can flip; y grows downwards.
    if (to.y > from.y) return direction == 0 ? 180 : direction;
    return direction == 180 ? 0 : direction;
}

Point straightOut(int direction) {
    switch (direction) {
    case 0: return {0, -3000};
    case 180: return {0, 3000};
    case 60: return {2088, -1176};
    case 120: return {2088, 1176};
    case 240: return {-2088, 1176};
    default: return {-2088, -1176};
    }
}

TweenPtr moveBy(DisplayObject& object, Point from, Point way, double seconds) {
    return tween::to(object, {tween::x(from.x + way.x), tween::y(from.y + way.y)}, seconds);
}

}  // namespace

std::vector<billFlight::Leg> billFlight::legs(int direction, const std::vector<Point>& path) {
    std::vector<Leg> legs;
    for (std::size_t i = 0; i < path.size(); ++i) {
        // The first cell has none before it to compare with, so it keeps the given direction.
        const int next = i == 0 ? direction : corrected(direction, path[i - 1], path[i]);
        const bool isUpright = next == 0 || next == 180;
        legs.push_back({next, path[i], next != direction, isUpright ? 0.056 : 0.07});
        direction = next;
    }
    return legs;
}

TweenPtr billFlight::flyOut(DisplayObject& object, Point from, int direction) {
    constexpr double SECONDS = 1.7;
    if (object.parent()) object.parent()->addChild(object);
    return moveBy(object, from, straightOut(direction), SECONDS);
}

// Ten steps in ten times the time keep the pace: 50 in 0.07 s becomes 500 in 0.7 s.
TweenPtr billFlight::flyOn(DisplayObject& object, Point from, Point step, double secondsOfStep) {
    constexpr double STEPS = 10;
    return moveBy(object, from, {STEPS * step.x, STEPS * step.y}, STEPS * secondsOfStep);
}
