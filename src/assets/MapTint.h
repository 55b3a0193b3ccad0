#pragma once

#include "platform/drawing/Bitmap.h"

// Mixes a color into a picture; what is transparent stays so.
namespace mapTint {
Bitmap apply(Bitmap picture, unsigned color, double strength);
Bitmap forHardMode(Bitmap picture);
Bitmap forClosedArea(Bitmap picture, int areaId);
}  // namespace mapTint
