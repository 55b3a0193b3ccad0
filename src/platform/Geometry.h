/*
 * Plain value types for points and boxes, compared by their exact coordinates.
 */
#pragma once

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
    /* The right and bottom edges lie outside, so a box without width contains nothing. */
    bool contains(Point point) const {
        return point.x >= x && point.y >= y && point.x < right() && point.y < bottom();
    }
    bool operator==(const Rectangle&) const = default;
};
