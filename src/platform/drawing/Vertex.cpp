/*
 * Packs a tint and its opacity into one number, and reduces a transformed rectangle to one corner
 * and two edges, from which its corners are sums.
 */
#include "platform/drawing/Vertex.h"

#include <algorithm>

std::uint32_t vertexColor(std::uint32_t tint, double alpha, BlendMode mode) {
    const auto opacity = static_cast<std::uint32_t>(std::clamp(alpha, 0.0, 1.0) * 255 + 0.5);
    const auto part = [&](std::uint32_t color) {
        // Rounded to the nearest: 255 at opacity 128 gives (32640 + 127) / 255 = 128.
        return opacity == 255 ? color & 255 : ((color & 255) * opacity + 127) / 255;
    };
    // Red and blue change places: 0xFF8000 at full opacity becomes 0xFF0080FF.
    return part(tint >> 16) | part(tint >> 8) << 8 | part(tint) << 16 | (mode == BlendMode::ADD ? 0 : opacity << 24);
}

// The edges are directions, so the translation goes into the corner alone.
PlacedPicture::PlacedPicture(const Matrix& matrix, const Rectangle& place, const PartOfPicture& from,
                             std::uint32_t color)
    : cornerAndRight{static_cast<float>(matrix.a * place.x + matrix.c * place.y + matrix.tx),
                     static_cast<float>(matrix.b * place.x + matrix.d * place.y + matrix.ty),
                     static_cast<float>(matrix.a * place.width), static_cast<float>(matrix.b * place.width)},
      down{static_cast<float>(matrix.c * place.height), static_cast<float>(matrix.d * place.height)}, from(from),
      color(color) {}
