/*
 * Cuts a texture into nine parts around a center rectangle and lays them over a frame of another
 * size. The constructor and setSize both rebuild the whole mesh, while the drawing methods only
 * place and draw what was built.
 */
#include "platform/drawing/NineSliceImage.h"

NineSliceImage::NineSliceImage(TexturePtr texture, Rectangle center)
    : _texture(std::move(texture)), _center(center), _width(_texture->width()), _height(_texture->height()) {
    build();
}

void NineSliceImage::setSize(double width, double height) {
    _width = width;
    _height = height;
    build();
}

void NineSliceImage::build() {
    _mesh.clear();
    const std::array<double, 4> fromX{0, _center.x, _center.right(), _texture->width()};
    const std::array<double, 4> fromY{0, _center.y, _center.bottom(), _texture->height()};
    // The last column keeps its width from the texture. With a texture 30 wide and a center from
    // 10 to 20, a frame of 100 is cut at 0, 10, 90, 100. A frame of 15 gives max(10, 5), so 0, 10,
    // 10, 15: the middle vanishes and the right corner is squeezed.
    const std::array<double, 4> toX{0, fromX[1], std::max(fromX[1], _width - (fromX[3] - fromX[2])), _width};
    const std::array<double, 4> toY{0, fromY[1], std::max(fromY[1], _height - (fromY[3] - fromY[2])), _height};
    for (std::size_t row = 0; row < 3; ++row) {
        for (std::size_t column = 0; column < 3; ++column) {
            // What is stretched begins and ends in the middle of a pixel, or the corners would smear into it.
            const double insetX = column == 1 ? 0.5 : 0, insetY = row == 1 ? 0.5 : 0;
            const TexturePtr part = Texture::region(
                _texture, {fromX[column] + insetX, fromY[row] + insetY, fromX[column + 1] - fromX[column] - 2 * insetX,
                           fromY[row + 1] - fromY[row] - 2 * insetY});
            _mesh.add(*part, {toX[column], toY[row], toX[column + 1] - toX[column], toY[row + 1] - toY[row]});
        }
    }
    markChanged();
}
