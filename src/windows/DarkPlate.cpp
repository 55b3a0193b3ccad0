/*
 * Paints a small bitmap in which a glow above the middle runs out into the dark, and stretches it
 * over the whole content area.
 */
#include "windows/DarkPlate.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "data/Param.h"
#include "platform/drawing/MixedColor.h"

namespace {

constexpr int WIDTH = 32, HEIGHT = 48;  // enlarged, it is as soft as it has to be

Bitmap night() {
    constexpr unsigned GLOW = 0xE07A2C5E, DARK = 0xD21C0B2A;
    Bitmap result(WIDTH, HEIGHT);
    for (int y = 0; y < HEIGHT; ++y) {
        for (int x = 0; x < WIDTH; ++x) {
            // Pixel centres are measured from a point at 40% of the height. The reach is 19.84
            // pixels sideways and, through the factor 0.8, 24.8 downwards, so rows 44 and below
            // get no light.
            const double distance = std::hypot(x + 0.5 - WIDTH / 2.0, (y + 0.5 - HEIGHT * 0.4) * 0.8) / (WIDTH * 0.62);
            // A squared cosine leaves no visible rim: 1 at the centre, 0.5 at half the reach, 0
            // from the full reach on. Without the min the light would rise again beyond it.
            const double light = std::pow(std::cos(std::min(distance, 1.0) * std::numbers::pi / 2), 2);
            result.at(x, y) = Bitmap::pixel(mixedColor(DARK, GLOW, light));
        }
    }
    return result;
}

}  // namespace

DarkPlate::DarkPlate(BaseWindow& window) : Image(Texture::fromBitmap(night(), night)) {
    setTouchable(false);
    setScaleX(double(Param::CONTENT_W) / WIDTH);
    setScaleY(double(Param::CONTENT_H) / HEIGHT);
    moveTo(window.localCenterX() - Param::CONTENT_W / 2.0, window.localCenterY() - Param::CONTENT_H / 2.0);
    setAlpha(0);
    window.addChildAt(*this, 0);
}
