#pragma once

#include <cmath>
#include <string>

#include "platform/drawing/DisplayObject.h"

namespace DisplayObjectUtil {

// Where an object stands so that its left or upper edge falls on a whole pixel.
inline double pixelFit(double position, double pivot) {
    return std::round(position - pivot) + pivot;
}

// The same for both edges of an object, which may have been scaled.
inline void moveToPixel(DisplayObject& object, double x, double y) {
    object.moveTo(pixelFit(x, object.pivotX() * object.scaleX()), pixelFit(y, object.pivotY() * object.scaleY()));
}

// Moves the pivot of an object that isn't turned, and leaves the object where it is on the screen.
void pivotTo(DisplayObject& object, double x, double y);
void pivotToCenter(DisplayObject& object, double width = -1, double height = -1);  // of its own size unless given

// For the hunt after lost touches: the object and all its parents, and which of them takes none.
std::string checkTouchable(const DisplayObject& object);

}  // namespace DisplayObjectUtil
