/*
 * Builds and joins color matrices stored row by row, with the factor at row * 5 + column and the
 * offset in column 4.
 */
#include "platform/drawing/ColorMatrixFilter.h"

std::shared_ptr<ColorMatrixFilter> ColorMatrixFilter::flat(unsigned color) {
    const auto part = [color](int shift) { return static_cast<double>(color >> shift & 255); };
    const auto filter = std::make_shared<ColorMatrixFilter>();
    filter->setMatrix({0, 0, 0, 0, part(16), 0, 0, 0, 0, part(8), 0, 0, 0, 0, part(0), 0, 0, 0, 1, 0});
    return filter;
}

void ColorMatrixFilter::concat(const Values& next) {
    Values result{};
    for (std::size_t row = 0; row < 4; ++row) {
        for (std::size_t column = 0; column < 5; ++column) {
            double& value = result[row * 5 + column];
            // The old offsets pass through the new factors too: an offset of 100, then a factor of
            // 0.5 with an offset of 10, gives 60.
            for (std::size_t i = 0; i < 4; ++i) value += next[row * 5 + i] * _matrix[i * 5 + column];
        }
        result[row * 5 + 4] += next[row * 5 + 4];
    }
    _matrix = result;
}

void ColorMatrixFilter::adjustBrightness(double brightness) {
    for (const std::size_t offset : {4, 9, 14}) _matrix[offset] += 255 * brightness;
}
