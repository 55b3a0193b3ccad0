#pragma once

#include <memory>

#include "platform/drawing/Bitmap.h"

// What is uploaded. Copies share their pixels.
struct Pixels {
    int width = 0;
    int height = 0;
    const Bitmap::Pixel* data = nullptr;  // null when there are none
    int levels = 1;                       // behind them may lie copies of half the size, a quarter …
    std::shared_ptr<const void> keeper = {};

    Pixels() = default;
    Pixels(Bitmap picture);
    static Pixels borrowed(const Bitmap& picture);  // only as long as that lives
};
