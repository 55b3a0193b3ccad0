/*
 * Draws the children into a plain picture, bends that into a second one by the map, and shows the
 * result as a single quad. Drawing into the plain picture comes back to this same object, so
 * `place` and `draw` each have two ways, chosen by _isInside: the outer one does the bending, the
 * inner one is that of a plain Sprite.
 */
#include "platform/drawing/DistortedSprite.h"

#include <cmath>

#include "platform/data/Numbers.h"
#include "platform/drawing/Graphics.h"

void DistortedSprite::setMapPoint(Point point) {
    _mapPoint = point;
    markChanged();
}

void DistortedSprite::place(const DrawState& state) {
    // The inner pass brings the picture's state, which must not replace the one the final quad is
    // placed with.
    if (!_isInside) _shown = state;
    Sprite::place(state);
}

void DistortedSprite::draw(Painter& painter) {
    if (_isInside) return Sprite::draw(painter);
    const Rectangle content = contentBounds({});
    if (!Graphics::isReady() || content.isEmpty()) return;
    // Half the strength is added on each side, as far as a point can be shifted.
    const Rectangle box{content.x - _strength.x / 2, content.y - _strength.y / 2, content.width + _strength.x,
                        content.height + _strength.y};
    // As fine as it is seen.
    const double scale =
        std::clamp(std::hypot(_shown.matrix.a, _shown.matrix.b), 0.1, 2000 / std::max(box.width, box.height));
    const int width = toInt(std::ceil(box.width * scale)), height = toInt(std::ceil(box.height * scale));
    // The pictures are kept from drawing to drawing while their size in pixels stays the same.
    if (!_pictures || _pictures->plain.texture()->width() != width || _pictures->plain.texture()->height() != height) {
        _pictures.emplace(width, height);
    }
    _isInside = true;
    _pictures->plain.clear();
    _pictures->plain.draw(*this, {-box.x * scale, -box.y * scale}, 1, scale);
    _isInside = false;
    _pictures->bent.distort(*_pictures->plain.texture(), *_map, {box.x - _mapPoint.x, box.y - _mapPoint.y}, _strength,
                            scale);

    const Texture& bent = *_pictures->bent.texture();
    Quad quad;
    // The size is taken back from the rounded pixels, or the picture would be squeezed: a width of
    // 101 at 0.5 takes 51 pixels, which cover 102.
    PlacedPicture(_shown.matrix, {box.x, box.y, width / scale, height / scale}, bent.shareOfStorage(),
                  vertexColor(0xFFFFFF, _shown.alpha, _shown.style->blendMode))
        .writeTo(quad);
    painter.add(quad, *bent.storage(), Smoothing::LINEAR, *_shown.style);
}
