#pragma once

// A scaled rectangle that remembers its size at scale 1.
struct Region {
    double x = 0, y = 0;
    double originalWidth = 0, originalHeight = 0;
    double scale = 1;

    double width() const { return scale * originalWidth; }
    double height() const { return scale * originalHeight; }
    double right() const { return x + width(); }
    double bottom() const { return y + height(); }
};
