#pragma once

#include <cmath>

#include "platform/drawing/Geometry.h"

// x' = a·x + c·y + tx, y' = b·x + d·y + ty
struct Matrix {
    double a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    Point operator*(Point point) const { return {a * point.x + c * point.y + tx, b * point.x + d * point.y + ty}; }
    // First the inner one, then this one.
    Matrix operator*(const Matrix& inner) const {
        return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,        a * inner.c + c * inner.d,
                b * inner.c + d * inner.d, a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
    }
    bool isFlat() const { return a * d == b * c; }  // everything is squeezed to a line or a point
    // The way back; from a flat matrix there is none, and this one gives the origin.
    Matrix inverse() const {
        if (isFlat()) return {0, 0, 0, 0, 0, 0};
        const double size = a * d - b * c;
        return {d / size, -b / size, -c / size, a / size, (c * ty - d * tx) / size, (b * tx - a * ty) / size};
    }
    // The upright box around a rectangle after the change.
    Rectangle box(const Rectangle& from) const {
        const Point middle = *this * Point{from.x + from.width / 2, from.y + from.height / 2};
        const double width = std::abs(a) * from.width + std::abs(c) * from.height;
        const double height = std::abs(b) * from.width + std::abs(d) * from.height;
        return {middle.x - width / 2, middle.y - height / 2, width, height};
    }
    bool operator==(const Matrix&) const = default;
};
