#pragma once

#include "map/MapGeometry.h"
#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"

// What a land before its time has besides its outline in a single color: a white surf, so that it stands out from the
// sea, and clouds over its secrets.
class ClosedLand : public Owner {
public:
    ClosedLand(const MapGeometry::Area& area, const std::vector<Owned<Image>>& tiles);

    Sprite& surf() { return _surf; }  // below the tiles
    Sprite& clouds() { return _clouds; }

private:
    Sprite _surf, _clouds;
};
