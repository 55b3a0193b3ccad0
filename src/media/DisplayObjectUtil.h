#pragma once

#include <cmath>

namespace DisplayObjectUtil {

// Where an object stands so that its left or upper edge falls on a whole pixel.
inline double pixelFit(double position, double pivot) {
    return std::round(position - pivot) + pivot;
}

}  // namespace DisplayObjectUtil
