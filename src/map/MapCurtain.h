#pragma once

#include <vector>

#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"

// White over the map, and the clouds that sweep by while it zooms.
class MapCurtain : public Sprite {
public:
    MapCurtain();

    void setCover(double alpha);
    TweenPtr close(double seconds);  // until all is white
    TweenPtr open(double seconds);
    TweenPtr sweep(double seconds, bool isZoomingIn);

private:
    Sprite _cloudLayer;
    std::vector<Owned<Image>> _clouds;
    Image _cover;
};
