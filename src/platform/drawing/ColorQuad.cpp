/*
 * Turns a rectangle into four colored vertices in `place` and hands them to the painter in `draw`,
 * which also uses the style pointer kept by `place` and so must come after it. Every vertex points
 * at the middle of a one-pixel white texture, so only the vertex colors show.
 */
#include "platform/drawing/ColorQuad.h"

#include "platform/drawing/Painter.h"

ColorQuad::ColorQuad(double width, double height, unsigned color)
    : _width(width), _height(height), _white(Texture::color(1, 1, 0xFFFFFFFF)) {
    _colors.fill(color);
}

void ColorQuad::setColor(Corner corner, unsigned color) {
    _colors[corner] = color;
    markChanged();
}

void ColorQuad::place(const DrawState& state) {
    _style = state.style;
    // Same order as the Corner values, which index _colors.
    const std::array<Point, 4> corners{{{0, 0}, {_width, 0}, {0, _height}, {_width, _height}}};
    for (std::size_t i = 0; i < 4; ++i) {
        const Point at = state.matrix * corners[i];
        _quad[i] = {static_cast<float>(at.x), static_cast<float>(at.y), 0.5F, 0.5F,
                    vertexColor(_colors[i], state.alpha, state.style->blendMode)};
    }
}

void ColorQuad::draw(Painter& painter) {
    painter.add(_quad, *_white->storage(), Smoothing::LINEAR, *_style);
}
