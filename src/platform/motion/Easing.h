#pragma once

#include <functional>
#include <vector>

#include "platform/drawing/Geometry.h"

// Progress over a step: 0 at u = 0, exactly 1 at u = 1, possibly beyond in between.
struct EasingTime {
    double u;         // 0 to 1
    double duration;  // seconds, for the easings whose shape depends on it
};
using Easing = std::function<double(EasingTime)>;

namespace easing {

double linear(EasingTime time);
double sineIn(EasingTime time);
double sineOut(EasingTime time);
double sineInOut(EasingTime time);
double quadIn(EasingTime time);
double quadOut(EasingTime time);
double quadInOut(EasingTime time);
double cubicIn(EasingTime time);
double cubicOut(EasingTime time);
double cubicInOut(EasingTime time);
double quartIn(EasingTime time);
double quartOut(EasingTime time);
double quartInOut(EasingTime time);
double quintIn(EasingTime time);
double quintOut(EasingTime time);
double expoIn(EasingTime time);
double expoOut(EasingTime time);
double expoInOut(EasingTime time);
double bounceOut(EasingTime time);

// Plain, or with the overshoot given: `easing::backOut`, `easing::backOut(3)`.
struct Back {
    double (*curve)(double u, double overshoot);
    double operator()(EasingTime time) const { return curve(time.u, 1.70158); }
    Easing operator()(double overshoot) const;
};
extern const Back backIn, backOut, backInOut;

// Plain, or with the amplitude and the period in seconds given.
struct Elastic {
    double operator()(EasingTime time) const;
    Easing operator()(double amplitude, double period) const;
};
inline constexpr Elastic elasticOut;

// A curve through points of (time, progress), from (0, 0) to (1, 1). Each stretch bends toward the handles of its ends;
// the progress may leave 0 to 1 on the way.
struct BezierStretch {
    Point handle, nextHandle, end;
};
Easing bezier(std::vector<BezierStretch> stretches);
Easing bezier(Point handle, Point nextHandle);  // in one stretch

}  // namespace easing
