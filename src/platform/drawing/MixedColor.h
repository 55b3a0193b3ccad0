#pragma once

#include <cmath>

// So far, from 0 to 1, from one color to another; both are 0xAARRGGBB.
inline unsigned mixedColor(unsigned from, unsigned to, double share) {
    unsigned result = 0;
    for (const int shift : {0, 8, 16, 24}) {
        const double first = from >> shift & 255, last = to >> shift & 255;
        result |= static_cast<unsigned>(std::lround(first + (last - first) * share)) << shift;
    }
    return result;
}
