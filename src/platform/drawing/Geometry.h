/*
 * Holds the points and upright boxes that drawing code measures with, y growing from top to
 * bottom.
 */
#pragma once

#include <algorithm>

struct Point {
    double x = 0;
    double y = 0;
    bool operator==(const Point&) const = default;
};

struct Rectangle {
    double x = 0;
    double y = 0;
    double width = 0;
    double height = 0;

    double right() const { return x + width; }
    double bottom() const { return y + height; }
    bool isEmpty() const { return width <= 0 && height <= 0; }
    // The right and lower edges lie outside, so a point on the border between two adjoining boxes
    // is not counted twice.
    bool contains(Point point) const { return point.x >= x && point.y >= y && point.x < right() && point.y < bottom(); }
    Rectangle intersection(const Rectangle& other) const {
        // Boxes that do not meet give a width or height of 0, not a negative one.
        const double left = std::max(x, other.x), top = std::max(y, other.y);
        return {left, top, std::max(0.0, std::min(right(), other.right()) - left),
                std::max(0.0, std::min(bottom(), other.bottom()) - top)};
    }
    // The box around both; an empty one counts for nothing.
    Rectangle unionWith(const Rectangle& other) const {
        if (isEmpty()) return other;
        if (other.isEmpty()) return *this;
        const double left = std::min(x, other.x), top = std::min(y, other.y);
        return {left, top, std::max(right(), other.right()) - left, std::max(bottom(), other.bottom()) - top};
    }
    bool operator==(const Rectangle&) const = default;
};
