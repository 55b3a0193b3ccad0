#pragma once

#include "Area.h"
#include "Renderer.h"

using Things = std::vector<Area::Thing>;

// Everything that stands on the land, from the back to the front.
Things plantLand(const Area& area, const Renderer& renderer);

// Draws an area: the water at its shore, the ground, and its things. The sea is left transparent.
Bitmap paintLand(const Area& area, const Things& things, const Renderer& renderer);

// What is seen of it before its time: the outlines of its things in the mist, at a part of its size.
Bitmap paintMist(const Area& area, const Things& things, const Renderer& renderer);
