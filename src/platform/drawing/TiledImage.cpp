#include "platform/drawing/TiledImage.h"

TiledImage::TiledImage(const TexturePtr& texture, double width, double height) : _width(width), _height(height) {
    if (texture->width() <= 0 || texture->height() <= 0) return;
    for (double y = 0; y < height; y += texture->height()) {
        for (double x = 0; x < width; x += texture->width()) {
            const TexturePtr part = Texture::region(texture, {0, 0, width - x, height - y});
            _mesh.add(*part, {x, y, part->width(), part->height()});
        }
    }
}
