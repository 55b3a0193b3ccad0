#pragma once

#include "Area.h"
#include "Renderer.h"

// Draws an area: the water at its shore, the ground, and all that grows and stands there. The sea is left transparent.
Bitmap paintLand(const Area& area, const Renderer& renderer);
