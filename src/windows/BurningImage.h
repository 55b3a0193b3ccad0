#pragma once

#include "platform/drawing/DistortedSprite.h"
#include "platform/drawing/Image.h"

// Flames that flicker in their own heat once they burn. The origin is their middle.
class BurningImage : public Sprite {
public:
    explicit BurningImage(std::string_view textureName);

    void burn();
    void goOut();

private:
    void flicker();

    Owned<Image> _flames;
    DistortedSprite _heat;
    double _seconds = 0, _glow = 1, _way = 1;  // it glows up and down
    double _rise = 0;                          // of the hot air
};
