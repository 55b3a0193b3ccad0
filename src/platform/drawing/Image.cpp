/*
 * Shows one texture as a quad, worked out in two steps: place computes corners, texture share,
 * color and smoothing from the state of the parents, and draw hands the stored result to the
 * painter. Setters only store a value and mark the object as changed. An image without a texture
 * has no storage and adds nothing.
 */
#include "platform/drawing/Image.h"

#include <cmath>

#include "platform/drawing/Painter.h"

Image::Image(TexturePtr texture) : _texture(std::move(texture)) {
    readjustSize();
}

void Image::setTexture(TexturePtr texture) {
    if (_texture == texture) return;
    // After a null texture the next one counts as first again and sets the natural size.
    const bool isFirst = !_texture;
    _texture = std::move(texture);
    if (isFirst) readjustSize();
    markChanged();
}

void Image::readjustSize() {
    _naturalWidth = _texture ? _texture->width() : 0;
    _naturalHeight = _texture ? _texture->height() : 0;
    markChanged();
}

void Image::setColor(unsigned color) {
    if (_color == color) return;
    _color = color;
    markChanged();
}

// Some pictures have smaller copies, for when they are drawn at less than half their size.
Smoothing Image::smoothingUnder(const Matrix& matrix, const Rectangle& shown) const {
    if (!_single.storage->hasSmallerCopies()) return Smoothing::LINEAR;
    const Rectangle& region = _texture->regionInStorage();
    // The determinant gives the change in area, also under rotation. A region of 100 by 100 seen
    // at 40 by 40 has 1600 < 2500 and uses smaller copies; at 60 by 60 it does not.
    const double seen = std::abs(matrix.a * matrix.d - matrix.b * matrix.c) * shown.width * shown.height;
    return seen < 0.5 * 0.5 * region.width * region.height ? Smoothing::SMALLER_COPIES : Smoothing::LINEAR;
}

void Image::place(const DrawState& state) {
    _single.storage = _texture ? _texture->storage().get() : nullptr;
    _single.style = state.style;
    // A new stamp even without a texture, so that a change to none is noticed as well.
    _single.stamp = DrawState::nextVersion();
    if (!_single.storage) return;
    Rectangle shown = _texture->visiblePart();
    if (_naturalWidth != _texture->width() || _naturalHeight != _texture->height()) {
        // A natural width of 100 with a texture 50 wide doubles both the offset and the width of
        // the visible part.
        const double stretchX = _naturalWidth / _texture->width(), stretchY = _naturalHeight / _texture->height();
        shown = {shown.x * stretchX, shown.y * stretchY, shown.width * stretchX, shown.height * stretchY};
    }
    _single.smoothing = smoothingUnder(state.matrix, shown);
    _placed = {state.matrix, shown, _texture->shareOfStorage(),
               vertexColor(_color, state.alpha, state.style->blendMode)};
}

void Image::draw(Painter& painter) {
    if (_single.storage) painter.add(_placed, _single);
}
