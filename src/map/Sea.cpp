#include "map/Sea.h"

#include "data/Param.h"
#include "platform/drawing/Bitmap.h"
#include "platform/drawing/Image.h"

namespace {

Bitmap column(std::uint32_t top, std::uint32_t bottom) {
    constexpr int STEPS = 256;
    Bitmap column(1, STEPS);
    for (int y = 0; y < STEPS; ++y) {
        std::uint32_t color = 0xFF000000;
        for (const unsigned shift : {0U, 8U, 16U}) {
            const int from = top >> shift & 255, to = bottom >> shift & 255;
            color |= static_cast<std::uint32_t>(from + (to - from) * y / (STEPS - 1)) << shift;
        }
        column.at(0, y) = Bitmap::pixel(color);
    }
    return column;
}

// A picture of one column, stretched over the screen.
Owned<DisplayObject> gradient(std::uint32_t top, std::uint32_t bottom) {
    const auto draw = [=] { return column(top, bottom); };
    auto sea = make<Image>(Texture::fromBitmap(draw(), draw));
    sea->setTouchable(true);
    sea->setWidth(Param::CONTENT_W);
    sea->setHeight(Param::CONTENT_H);
    return sea;
}

}  // namespace

Owned<DisplayObject> sea::normal() {
    return gradient(0x2AC2F2, 0x2D6EDC);
}

Owned<DisplayObject> sea::extra() {
    return gradient(0xFFD132, 0xFB6310);
}
