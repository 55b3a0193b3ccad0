#pragma once

#include <cmath>
#include <numbers>
#include <vector>

#include "platform/data/Random.h"
#include "platform/drawing/Geometry.h"

namespace brambletoft {

struct MathUtil {
    static constexpr double toRadian(double degrees) { return degrees * (std::numbers::pi / 180); }
    static constexpr double toDegrees(double radians) { return radians / (std::numbers::pi / 180); }

    // The angle of the way from the first point to the second, and its length.
    static double getRadian(Point from, Point to) { return std::atan2(to.y - from.y, to.x - from.x); }
    static double getRadius(Point from, Point to) { return std::hypot(to.x - from.x, to.y - from.y); }

    // Both bounds are possible.
    static double getRandomNum(double min, double max) {
        return min + std::floor(Random::instance().next() * (max - min + 1));
    }

    // To N − 1 decimals, and to a multiple of 10^N.
    static double getRoundNum(double number, int N) { return roundBy(number, std::trunc(std::pow(10, N - 1))); }
    static double getRoundIntegerNum(double number, int N) { return roundBy(number, 1 / std::trunc(std::pow(10, N))); }

    // A smooth curve through the points, at least two and no neighbours alike, with so many points on each part.
    static std::vector<Point> SplineStream(const std::vector<Point>& points, int interpolate);

private:
    static double roundBy(double number, double factor) { return std::floor(number * factor + 0.5) / factor; }
};

}  // namespace brambletoft
