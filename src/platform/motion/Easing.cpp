/*
 * Maps the elapsed part of a step to its progress. Most easings are built from a plain curve that
 * starts slowly, which out and inOut mirror to end slowly or do both. Back, elastic and bezier
 * easings can take parameters, which the returned function carries with it. Cases at the ends make
 * up for formulas that would miss 0 or 1 there.
 */
#include "platform/motion/Easing.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

namespace {

constexpr double PI = std::numbers::pi;

using Curve = double (*)(double u);

// The same curve backwards, and half of each.
template <Curve in>
double out(double u) {
    // Turned by half a turn: quad at 0.25 gives 1 - 0.75 * 0.75 = 0.4375.
    return 1 - in(1 - u);
}
template <Curve in>
double inOut(double u) {
    // Each half runs at double speed and half height, so they meet at 0.5: quad gives 0.125 at
    // 0.25 and 0.875 at 0.75.
    return u < 0.5 ? in(2 * u) / 2 : 1 - in(2 - 2 * u) / 2;
}

// clang-format off
double sine(double u) { return u == 1 ? 1 : 1 - std::cos(u * PI / 2); }
double quad(double u) { return u * u; }
double cubic(double u) { return u * u * u; }
double quart(double u) { return u * u * u * u; }
double quint(double u) { return u * u * u * u * u; }
// The formula alone would give 2^-10, about 0.001, at 0, and the mirrored curves would then miss 1
// at their end.
double expo(double u) { return u == 0 ? 0 : std::exp2(10 * (u - 1)); }
// Below 0 while u < s / (s + 1), which is up to about 0.63 for the plain 1.70158; at 1 it is 1 for
// every s.
double back(double u, double s) { return u * u * ((s + 1) * u - s); }
double backAtTheEnd(double u, double s) { return 1 - back(1 - u, s); }
// clang-format on
double backAtBothEnds(double u, double s) {
    // Each half has half the height, so a larger s is needed to keep the dip at about 0.1 for the
    // plain overshoot.
    s *= 1.525;
    return u < 0.5 ? back(2 * u, s) / 2 : 1 - back(2 - 2 * u, s) / 2;
}

// One coordinate of a stretch at its parameter t.
double onStretch(double t, double start, double handle, double nextHandle, double end) {
    const double s = 1 - t;
    return s * s * s * start + 3 * s * s * t * handle + 3 * s * t * t * nextHandle + t * t * t * end;
}

double bounce(double u) {
    // This is 2.75 squared, so the first arc reaches 1 at u = 1 / 2.75. The later arcs are parts
    // of the same parabola, raised so that each starts and ends at 1.
    constexpr double STEEP = 7.5625;
    const auto arc = [&](double center, double top) { return STEEP * (u - center) * (u - center) + top; };
    if (u < 1 / 2.75) return arc(0, 0);
    if (u < 2 / 2.75) return arc(1.5 / 2.75, 0.75);
    if (u < 2.5 / 2.75) return arc(2.25 / 2.75, 0.9375);
    return u == 1 ? 1 : arc(2.625 / 2.75, 0.984375);
}

}  // namespace

namespace easing {

// clang-format off
double linear(EasingTime time) { return time.u; }
double sineIn(EasingTime time) { return sine(time.u); }
double sineOut(EasingTime time) { return out<sine>(time.u); }
double sineInOut(EasingTime time) { return inOut<sine>(time.u); }
double quadIn(EasingTime time) { return quad(time.u); }
double quadOut(EasingTime time) { return out<quad>(time.u); }
double quadInOut(EasingTime time) { return inOut<quad>(time.u); }
double cubicIn(EasingTime time) { return cubic(time.u); }
double cubicOut(EasingTime time) { return out<cubic>(time.u); }
double cubicInOut(EasingTime time) { return inOut<cubic>(time.u); }
double quartIn(EasingTime time) { return quart(time.u); }
double quartOut(EasingTime time) { return out<quart>(time.u); }
double quartInOut(EasingTime time) { return inOut<quart>(time.u); }
double quintIn(EasingTime time) { return quint(time.u); }
double quintOut(EasingTime time) { return out<quint>(time.u); }
double expoIn(EasingTime time) { return expo(time.u); }
double expoOut(EasingTime time) { return out<expo>(time.u); }
double expoInOut(EasingTime time) { return inOut<expo>(time.u); }
double bounceOut(EasingTime time) { return bounce(time.u); }
// clang-format on

const Back backIn{back}, backOut{backAtTheEnd}, backInOut{backAtBothEnds};

Easing Back::operator()(double overshoot) const {
    // Copies the curve pointer, so the easing doesn't depend on this Back any longer.
    return [curve = curve, overshoot](EasingTime time) { return curve(time.u, overshoot); };
}

double Elastic::operator()(EasingTime time) const {
    // A period of 0.3 of the duration gives the same shape however long the step is.
    return (*this)(1, 0.3 * time.duration)(time);
}

Easing Elastic::operator()(double amplitude, double period) const {
    // Makes the sine -1 / amplitude at the start, so that progress begins at 0: with amplitude 1
    // the shift is a quarter period. The amplitude must be at least 1, as asin takes no more than
    // 1.
    const double shift = period / (2 * PI) * std::asin(1 / amplitude);
    return [amplitude, period, shift](EasingTime time) {
        if (time.u == 0 || time.u == 1) return time.u;
        const double seconds = time.u * time.duration;
        return 1 + amplitude * std::exp2(-10 * time.u) * std::sin((seconds - shift) * 2 * PI / period);
    };
}

// Needs at least one stretch, with ends in rising order of x, because the search takes the first
// that ends at or after the time.
Easing bezier(std::vector<BezierStretch> stretches) {
    return [stretches = std::move(stretches)](EasingTime time) {
        if (time.u <= 0 || time.u >= 1) return std::clamp(time.u, 0.0, 1.0);
        Point start;
        auto stretch = stretches.begin();
        while (stretch + 1 != stretches.end() && stretch->end.x < time.u) start = (stretch++)->end;
        // Time never runs back, so halving finds the parameter.
        double low = 0, high = 1;
        // Forty halvings narrow the parameter to 2^-40, about 1e-12.
        for (int i = 0; i < 40; ++i) {
            const double middle = (low + high) / 2;
            const double x = onStretch(middle, start.x, stretch->handle.x, stretch->nextHandle.x, stretch->end.x);
            (x < time.u ? low : high) = middle;
        }
        return onStretch(low, start.y, stretch->handle.y, stretch->nextHandle.y, stretch->end.y);
    };
}

Easing bezier(Point handle, Point nextHandle) {
    return bezier({{handle, nextHandle, {1, 1}}});
}

}  // namespace easing
