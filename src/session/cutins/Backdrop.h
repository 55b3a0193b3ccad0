#pragma once

#include "data/Param.h"
#include "platform/drawing/Image.h"

// Darkens the whole screen behind a cut-in that is centered on it.
class Backdrop : public Image {
public:
    static constexpr double ALPHA = 0.6;

    Backdrop() : Image(Texture::color(1, 1, 0xFF000000)) {
        setScaleX(Param::CONTENT_W);
        setScaleY(Param::CONTENT_H);
        moveTo(-Param::CONTENT_W / 2.0, -Param::CONTENT_H / 2.0);
        setAlpha(ALPHA);
    }
};
