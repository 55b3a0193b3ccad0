#pragma once

#include "platform/drawing/ColorMatrixFilter.h"
#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"

// The big star of the player's rank; it may glow again and again. Its origin is its middle.
class StarLevelStar : public Sprite {
public:
    explicit StarLevelStar(std::string_view textureName);

    void startBright();
    void stopBright();

private:
    void onFrame();

    Owned<Image> _image;
    std::shared_ptr<ColorMatrixFilter> _glow;
    double _phase = 0;
};
