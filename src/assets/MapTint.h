#pragma once

#include "platform/drawing/Bitmap.h"

// How lands look in the hard mode, and before their time: flat, in a color of their own. What is transparent stays so.
namespace mapTint {
Bitmap forHardMode(Bitmap picture);
Bitmap forClosedArea(Bitmap picture, int areaId);
unsigned colorOf(int areaId);  // before its time
}  // namespace mapTint
