#pragma once

#include <cmath>
#include <initializer_list>
#include <numbers>
#include <optional>

#include "platform/data/Random.h"

// Numbers for motions and layouts. Chance comes from the general random source.
class MathUtil {
public:
    MathUtil() = delete;

    static constexpr double PI = std::numbers::pi;
    static constexpr double PI2 = 2 * PI, PI_2 = PI / 2, PI_3 = PI / 3, PI_4 = PI / 4, PI_6 = PI / 6;

    static double range(double min, double max) { return Random::instance().between(min, max); }

    // From one range to another, by which it may also turn round; outside the first it gives the nearer end.
    static constexpr double map(double value, double srcMin, double srcMax, double dstMin, double dstMax) {
        const double kept = value < srcMin ? srcMin : value > srcMax ? srcMax : value;
        return (kept - srcMin) * (dstMax - dstMin) / (srcMax - srcMin) + dstMin;
    }

    static constexpr double toRadian(double degree) { return degree * PI / 180; }
    static constexpr double toDegree(double radian) { return radian * 180 / PI; }

    // With `squared` false the root is left out, for comparing only.
    static double dist(double dx, double dy, bool squared = true) {
        return squared ? std::hypot(dx, dy) : dx * dx + dy * dy;
    }
    static double dist2(double x0, double y0, double x1, double y1, bool squared = true) {
        return dist(x1 - x0, y1 - y0, squared);
    }

    static constexpr double internallyDividingPoint(double p1, double p2, double d1, double d2) {
        return p1 == p2 ? p1 : (d2 * p1 + d1 * p2) / (d1 + d2);
    }
    static constexpr double externallyDividingPoint(double p1, double p2, double d1, double d2) {
        return p1 == p2 ? p1 : (d2 * p1 - d1 * p2) / (d2 - d1);
    }

    static constexpr int sign(double value) { return value < 0 ? -1 : 1; }

    template <class T>
    static T choose(std::initializer_list<T> values) {
        return values.begin()[static_cast<std::size_t>(Random::instance().next() * static_cast<double>(values.size()))];
    }

    // A mean of two values by the weight of the first, out of both weights or of 1.
    static constexpr double combine(double value1, double value2, double ratio1, std::optional<double> ratio2 = {}) {
        const double share = ratio1 / (ratio2 ? ratio1 + *ratio2 : 1);
        return value1 * share + value2 * (1 - share);
    }
};
