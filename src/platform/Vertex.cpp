/*
 * Turns a tint and an opacity into the packed colour of a vertex, and a rectangle under a matrix
 * into four corners that share such a colour.
 */
#include "platform/Vertex.h"

#include <algorithm>

std::uint32_t vertexColour(std::uint32_t tint, double alpha) {
    const auto opacity = static_cast<std::uint32_t>(std::clamp(alpha, 0.0, 1.0) * 255 + 0.5);
    // Rounds to the nearest whole number: tint 0xFF8000 at alpha 0.5 has opacity 128, red 128,
    // green 64 and blue 0, packed as 0x80004080.
    const auto part = [&](std::uint32_t colour) { return ((colour & 255) * opacity + 127) / 255; };
    return part(tint >> 16) | part(tint >> 8) << 8 | part(tint) << 16 | opacity << 24;
}

void placeQuad(Quad& quad, const Matrix& matrix, const Rectangle& place, const Rectangle& from, std::uint32_t colour) {
    const auto x = static_cast<float>(matrix.a * place.x + matrix.c * place.y + matrix.tx);
    const auto y = static_cast<float>(matrix.b * place.x + matrix.d * place.y + matrix.ty);
    // Edges are directions, so they leave out tx and ty; the fourth corner is the first plus both.
    const auto rightX = static_cast<float>(matrix.a * place.width), rightY = static_cast<float>(matrix.b * place.width);
    const auto downX = static_cast<float>(matrix.c * place.height), downY = static_cast<float>(matrix.d * place.height);
    const auto left = static_cast<float>(from.x), top = static_cast<float>(from.y);
    const auto right = static_cast<float>(from.right()), bottom = static_cast<float>(from.bottom());
    quad = {{{x, y, left, top, colour, 0, 0, 0},
             {x + rightX, y + rightY, right, top, colour, 0, 0, 0},
             {x + downX, y + downY, left, bottom, colour, 0, 0, 0},
             {x + rightX + downX, y + rightY + downY, right, bottom, colour, 0, 0, 0}}};
}
