#include "platform/drawing/TiledImage.h"

#include <algorithm>

namespace {

// Where the edge of a tile lies on the middle of a pixel, rounding would else show what is beside the texture.
constexpr double MARGIN = 0.01;

}  // namespace

TiledImage::TiledImage(const TexturePtr& texture, double width, double height) : _width(width), _height(height) {
    if (texture->width() <= 0 || texture->height() <= 0) return;
    for (double y = 0; y < height; y += texture->height()) {
        for (double x = 0; x < width; x += texture->width()) {
            const Rectangle tile{x, y, std::min(texture->width(), width - x), std::min(texture->height(), height - y)};
            const Rectangle part{MARGIN, MARGIN, tile.width - 2 * MARGIN, tile.height - 2 * MARGIN};
            _mesh.add(*Texture::region(texture, part), tile);
        }
    }
}
