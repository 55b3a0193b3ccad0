#pragma once

#include <memory>

#include "platform/drawing/Bitmap.h"
#include "platform/drawing/ColorMatrixFilter.h"

// How lands look in the hard mode, and before their time: as outlines in a color of their own. What is transparent stays so.
namespace mapTint {
Bitmap forHardMode(Bitmap picture);
Bitmap forClosedArea(Bitmap picture, int areaId);
std::shared_ptr<ColorMatrixFilter> outlinesOf(int areaId);  // of what lies in the sea around it
}  // namespace mapTint
