/*
 * Lays a plate of one stretched pixel over the content area, as a child of the window it is given,
 * and fades it in and out on demand.
 */
#pragma once

#include "data/Param.h"
#include "platform/drawing/Image.h"
#include "ui/BaseWindow.h"

// Darkens all that lies behind a window a second time. It begins unseen.
class DarkPlate : public Image {
public:
    explicit DarkPlate(BaseWindow& window) : Image(Texture::color(1, 1, 0x80000000)) {
        setTouchable(false);
        // The texture is one pixel wide and high, so the scale equals the size wanted.
        setScaleX(Param::CONTENT_W);
        setScaleY(Param::CONTENT_H);
        moveTo(window.localCenterX() - Param::CONTENT_W / 2.0, window.localCenterY() - Param::CONTENT_H / 2.0);
        setAlpha(0);
        window.addChildAt(*this, 0);
    }

    void show() { fade(1); }
    void hide() { fade(0); }

private:
    void fade(double alpha) { tween::to(*this, {tween::alpha(alpha)}, 0.2)->play(); }
};
