#pragma once

#include "devkit/QztTouchScrollOptions.h"
#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"

// Shows along an edge of a viewport which part of the content is seen.
class Scrollbar : public Sprite {
public:
    explicit Scrollbar(bool isHorizontal);

    // The first of these counts.
    void initWithTexture(TexturePtr head, TexturePtr center, TexturePtr foot, double margin = 0);
    void initWithColor(int thickness = 6, unsigned color = 0x000000, double alpha = 0.7, double margin = 2);
    bool isInitialized() const { return _isInitialized; }

    void show() { setAlpha(1); }
    void hide() { setAlpha(0); }

    // The position runs from 0 at the start to 1 at the end; the size is the share of the bar's usual length.
    void update(const Rectangle& viewport, const Rectangle& content, double position, double size,
                QztTouchScrollDirection direction);

private:
    double lengthOf(const Image& image) const { return _isHorizontal ? image.width() : image.height(); }
    void place(DisplayObject& object, double along) { _isHorizontal ? object.setX(along) : object.setY(along); }

    const bool _isHorizontal;
    bool _isInitialized = false;
    double _margin = 0;
    Image _head, _center, _foot;
};
