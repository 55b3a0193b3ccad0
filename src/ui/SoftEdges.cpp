/*
 * Lays a band of ground colour over the upper and, if wanted, the lower edge of a view, solid at
 * the rim and fading inwards. Each drawing sets their opacity anew from how much content lies
 * beyond the edge; without both content and scroller nothing is drawn.
 */
#include "ui/SoftEdges.h"

#include <algorithm>

namespace {

constexpr double FADE = 16, COVER = 8;  // so wide, the ground hides all, and no sliver of a letter shows
constexpr double DEPTH = FADE + COVER;

}  // namespace

SoftEdges::SoftEdges(const Rectangle& view, Ground ground) {
    _upper.setFill(ground.above);
    _upper.drawRectangle({view.x, view.y, view.width, COVER});
    _upper.setShade({ground.above, 1}, {ground.above, 0});
    _upper.drawRectangle({view.x, view.y + COVER, view.width, FADE});
    addChild(_upper);
    setTouchable(false);
    if (!ground.below) return;
    _lower.setShade({*ground.below, 0}, {*ground.below, 1});
    _lower.drawRectangle({view.x, view.bottom() - DEPTH, view.width, FADE});
    _lower.setFill(*ground.below);
    _lower.drawRectangle({view.x, view.bottom() - COVER, view.width, COVER});
    addChild(_lower);
}

void SoftEdges::follow(DisplayObject& content, QztTouchScroll& scroller, double height) {
    _content = content;
    _scroller = scroller;
    _height = height;
}

void SoftEdges::draw(Painter& painter) {
    if (!_content || !_scroller) return;
    const double above = -_content->y(), below = _scroller->contentHeight() - above - _height;
    // With a DEPTH of 24, content moved up by 12 shows the upper band at half strength, and from
    // 24 on at full.
    _upper.setAlpha(std::clamp(above / DEPTH, 0.0, 1.0));
    _lower.setAlpha(std::clamp(below / DEPTH, 0.0, 1.0));
    Sprite::draw(painter);
}
