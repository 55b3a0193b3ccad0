#include "platform/drawing/Image.h"

#include "platform/drawing/Painter.h"

Image::Image(TexturePtr texture) : _texture(std::move(texture)) {
    readjustSize();
}

void Image::setTexture(TexturePtr texture) {
    if (_texture == texture) return;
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

void Image::place(const DrawState& state) {
    _single.storage = _texture ? _texture->storage().get() : nullptr;
    _single.style = state.style;
    _single.stamp = DrawState::nextVersion();
    if (!_single.storage) return;
    Rectangle shown = _texture->visiblePart();
    if (_naturalWidth != _texture->width() || _naturalHeight != _texture->height()) {
        const double stretchX = _naturalWidth / _texture->width(), stretchY = _naturalHeight / _texture->height();
        shown = {shown.x * stretchX, shown.y * stretchY, shown.width * stretchX, shown.height * stretchY};
    }
    _placed = {state.matrix, shown, _texture->shareOfStorage(), vertexColor(_color, state.alpha, state.style->blendMode)};
}

void Image::draw(Painter& painter) {
    if (_single.storage) painter.add(_placed, _single);
}
