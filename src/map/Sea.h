#pragma once

#include "platform/drawing/DisplayObject.h"

// The water around all lands: blue, and glowing in the hard mode.
namespace sea {
Owned<DisplayObject> normal();
Owned<DisplayObject> extra();
}  // namespace sea
