#pragma once

#include <cmath>
#include <numbers>

// Sine and cosine of an angle within −π to π. Thousands of objects turn in every frame, and the library's functions
// take three times as long; these are off by less than 1e-8.
struct Turn {
    double sin;
    double cos;

    explicit Turn(double angle) {
        const int quarter = static_cast<int>(angle * (2 / std::numbers::pi) + std::copysign(0.5, angle));
        const double x = angle - quarter * (std::numbers::pi / 2), x2 = x * x, x4 = x2 * x2;
        // In pairs, so that the processor works on several at once.
        const double s = x + x * x2 * ((-1.0 / 6 + x2 * (1.0 / 120)) + x4 * (-1.0 / 5040 + x2 * (1.0 / 362880)));
        const double c =
            (1 - x2 * 0.5) + x4 * ((1.0 / 24 - x2 * (1.0 / 720)) + x4 * (1.0 / 40320 - x2 * (1.0 / 3628800)));
        const bool isSideways = quarter & 1;
        sin = isSideways ? c : s;
        cos = isSideways ? s : c;
        if (quarter & 2) sin = -sin;
        if ((quarter + 1) & 2) cos = -cos;
    }

    // The same direction within −π to π.
    static double normal(double angle) {
        if (std::abs(angle) <= std::numbers::pi) return angle;
        constexpr double WHOLE = 2 * std::numbers::pi, TURNS = 1 / WHOLE, FAR = 1e9;
        if (!(std::abs(angle) < FAR)) return std::remainder(angle, WHOLE);
        return angle - WHOLE * static_cast<double>(static_cast<long long>(angle * TURNS + std::copysign(0.5, angle)));
    }
};
