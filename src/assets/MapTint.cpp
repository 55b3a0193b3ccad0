/*
 * Recolors map pictures pixel by pixel. The hard mode blends one color into each visible pixel,
 * while a closed area keeps only the alpha of its picture and gets its color from that. Both use
 * tables of 256 entries, so that the costly sums aren't repeated for each pixel.
 */
#include "assets/MapTint.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {

constexpr std::array<unsigned, 14> AREA_COLORS = {0xFFD200, 0x90F7FF, 0x10A8FF, 0x47BB00, 0xF14747, 0x0F53D0, 0x49C8D0,
                                                  0xFACA0F, 0x009343, 0xA7CC37, 0xE2C06A, 0xFD5E39, 0x70B21B, 0xF5B029};
constexpr unsigned HARD_MODE_COLOR = 0xD18236;
constexpr double HARD_MODE_STRENGTH = 0.35;

// Red, green or blue.
constexpr unsigned channelOf(unsigned color, unsigned number) {
    // Colors have red in the highest of their three bytes, pixels in the lowest, hence the shift
    // that falls as the number rises.
    return color >> (16 - 8 * number) & 255;
}

}  // namespace

// Pixels are multiplied by their alpha, so the color is too. Most of them are opaque, and those are looked up.
Bitmap mapTint::forHardMode(Bitmap picture) {
    const auto mix = [](Bitmap::Pixel pixel) {
        const unsigned alpha = pixel >> 24;
        Bitmap::Pixel result = alpha << 24;
        for (unsigned channel = 0; channel < 3; ++channel) {
            const double mixed = channelOf(HARD_MODE_COLOR, channel) * HARD_MODE_STRENGTH * alpha / 255;
            // An opaque red of 100 becomes 100 * 0.65 + 209 * 0.35 = 138.15, rounded to 138.
            const double value = (pixel >> (8 * channel) & 255) * (1 - HARD_MODE_STRENGTH) + mixed;
            result |= static_cast<unsigned>(std::floor(value + 0.5)) << (8 * channel);
        }
        return result;
    };
    constexpr Bitmap::Pixel OPAQUE = 0xFF000000, RED = 0xFF, GREEN = 0xFF00, BLUE = 0xFF0000;
    std::array<Bitmap::Pixel, 256> greys;
    // The factor puts the same value into all three channels. One entry thus holds the result for
    // red, green and blue, and the masks below pick the one needed.
    for (Bitmap::Pixel value = 0; value < greys.size(); ++value) greys[value] = mix(OPAQUE | value * 0x010101);
    for (Bitmap::Pixel& pixel : picture.pixels()) {
        const Bitmap::Pixel alpha = pixel >> 24;
        if (alpha == 255) {
            pixel = OPAQUE | (greys[pixel & 255] & RED) | (greys[pixel >> 8 & 255] & GREEN) |
                    (greys[pixel >> 16 & 255] & BLUE);
        } else if (alpha > 0) {
            // Half-transparent pixels depend on their alpha as well, which the table doesn't
            // cover.
            pixel = mix(pixel);
        }
    }
    return picture;
}

// Only shallow water lets the sea through. It becomes white, since some lands have the color of the sea.
Bitmap mapTint::forClosedArea(Bitmap picture, int areaId) {
    const unsigned land = colorOf(areaId);
    std::array<Bitmap::Pixel, 256> colors;
    for (unsigned alpha = 0; alpha < colors.size(); ++alpha) {
        colors[alpha] = alpha << 24;
        for (unsigned channel = 0; channel < 3; ++channel) {
            // At alpha 255 nothing is added, at 200 it is 165, and from 170 down at least 255,
            // which is pure white. Without the limit a channel would spill into the next one.
            const unsigned value = std::min(255U, channelOf(land, channel) + 3 * (255 - alpha));
            // Multiplied by alpha like all pixels, so alpha 0 gives 0.
            colors[alpha] |= value * alpha / 255 << (8 * channel);
        }
    }
    for (Bitmap::Pixel& pixel : picture.pixels()) pixel = colors[pixel >> 24];
    return picture;
}

unsigned mapTint::colorOf(int areaId) {
    // Areas 0 to 13 have a color. Any other number throws, a negative one too, since the cast
    // makes it huge.
    return AREA_COLORS.at(static_cast<std::size_t>(areaId));
}
