/*
 * Shows a texture as one quad, which draw() places anew only when the version in the state has
 * changed. Setters that are given the value they already have return without marking a change.
 */
#include "platform/Image.h"

#include "platform/Painter.h"

Image::Image(TexturePtr texture) : _texture(std::move(texture)) {
    readjustSize();
}

void Image::setTexture(TexturePtr texture) {
    if (_texture == texture) return;
    const bool isFirst = !_texture;
    _texture = std::move(texture);
    // Only the first texture sets the size; later ones are stretched to it until readjustSize() is
    // called.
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

void Image::draw(Painter& painter, const DrawState& state) {
    if (!_texture || !_texture->storage()) return;
    if (_placedVersion != state.version) placeCorners(state);
    painter.add(_quad, *_texture->storage(), _isSmooth, state);
}

void Image::placeCorners(const DrawState& state) {
    _placedVersion = state.version;
    const Rectangle& region = _texture->regionInStorage();
    // The region is divided by these, as texture coordinates run from 0 to 1.
    const double storageWidth = _texture->storage()->width(), storageHeight = _texture->storage()->height();
    // With a natural width of 100, a texture 50 wide is stretched by 2, and its trimmed part moves
    // and grows alike.
    const double stretchX = _naturalWidth / _texture->width(), stretchY = _naturalHeight / _texture->height();
    const Rectangle shown = _texture->visiblePart();
    placeQuad(_quad, state.matrix,
              {shown.x * stretchX, shown.y * stretchY, shown.width * stretchX, shown.height * stretchY},
              {region.x / storageWidth, region.y / storageHeight, region.width / storageWidth,
               region.height / storageHeight},
              vertexColour(_color, state.alpha));
}
