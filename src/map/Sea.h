#pragma once

#include "media/MapAreaGeometory.h"
#include "platform/drawing/Sprite.h"

// The water around all lands: blue, and glowing in the hard mode.
namespace sea {
Owned<DisplayObject> normal();
Owned<DisplayObject> extra();

// What is found where an area has no ground.
Owned<Sprite> finds(const MapAreaGeometory& ground, unsigned tint);
}  // namespace sea
