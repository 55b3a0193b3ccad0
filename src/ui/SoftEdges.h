#pragma once

#include <optional>

#include "devkit/QztTouchScroll.h"
#include "platform/drawing/Shape.h"
#include "platform/drawing/Sprite.h"

// Lies over what is scrolled: the ground, growing thicker towards each edge beyond which there is more to see.
class SoftEdges : public Sprite {
public:
    struct Ground {
        unsigned above = 0xFFFAE8;                 // the paper of a window
        std::optional<unsigned> below = 0xFFFAE8;  // none where the content goes behind something
    };
    explicit SoftEdges(const Rectangle& view, Ground ground);

    // The content moves up from 0; it is scrolled until its end has come so high.
    void follow(DisplayObject& content, QztTouchScroll& scroller, double height);

private:
    void draw(Painter& painter) override;

    Shape _upper, _lower;
    Ref<DisplayObject> _content;
    Ref<QztTouchScroll> _scroller;
    double _height = 0;
};
