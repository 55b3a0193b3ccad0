/*
 * Computes pictures pixel by pixel: plain gradients, rays and scaled copies. Colors are worked on
 * as doubles, already multiplied by alpha, and packed into bytes at the end. draw() maps each
 * target pixel back to a box of the source and takes its mean, and resized() is a draw() onto an
 * empty bitmap. halved() averages four pixels at a time on its own.
 */
#include "platform/drawing/Bitmap.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

#include "platform/data/Numbers.h"

namespace {

Bitmap::Pixel pack(double red, double green, double blue, double alpha) {
    // toUint() cuts, so 0.5 is added to round: 127.6 becomes 128. Without the clamp a larger value
    // would run into the next channel.
    const auto byte = [](double value) { return toUint(std::clamp(value, 0.0, 255.0) + 0.5); };
    return byte(red) | byte(green) << 8 | byte(blue) << 16 | byte(alpha) << 24;
}

std::array<double, 4> unpack(Bitmap::Pixel pixel) {
    return {double(pixel & 255), double(pixel >> 8 & 255), double(pixel >> 16 & 255), double(pixel >> 24)};
}

// The mean of what lies under a box of the source, which smooths in both directions of scaling.
std::array<double, 4> mean(const Bitmap& source, double left, double top, double right, double bottom) {
    std::array<double, 4> sum{};
    double weights = 0;
    for (int y = std::max(0, toInt(std::floor(top))); y < std::min(bottom, double(source.height())); ++y) {
        const double high = std::min(bottom, y + 1.0) - std::max(top, double(y));
        for (int x = std::max(0, toInt(std::floor(left))); x < std::min(right, double(source.width())); ++x) {
            // The area of the pixel that lies in the box. From 0.5 to 2 across, at full height,
            // the first pixel weighs 0.5 and the second 1.
            const double weight = high * (std::min(right, x + 1.0) - std::max(left, double(x)));
            const std::array<double, 4> pixel = unpack(source.at(x, y));
            for (std::size_t i = 0; i < 4; ++i) sum[i] += pixel[i] * weight;
            weights += weight;
        }
    }
    // A box wholly outside the source has no weight and stays transparent.
    if (weights > 0) {
        for (double& value : sum) value /= weights;
    }
    return sum;
}

}  // namespace

Bitmap::Pixel Bitmap::pixel(std::uint32_t argb) {
    const double alpha = (argb >> 24) / 255.0;
    // For 0x80FF0000 the red of 255 is scaled by 128 / 255, which gives 0x80000080.
    return pack((argb >> 16 & 255) * alpha, (argb >> 8 & 255) * alpha, (argb & 255) * alpha, argb >> 24);
}

Bitmap Bitmap::ray(int size, std::uint32_t rgb) {
    Bitmap result(size, size);
    const std::array<double, 4> full = unpack(pixel(0xFF000000U | rgb));
    for (int x = 0; x < size; ++x) {
        // Taken at the pixel's middle, so it is never 0 and can divide below.
        const double along = (x + 0.5) / size;
        for (int y = 0; y < size; ++y) {
            // 0 in the middle and 1 from the ray's edge on, which moves outward to the right: at a
            // quarter of the width the ray fills a quarter of the height.
            const double aside = std::min(1.0, std::abs(2 * (y + 0.5) / size - 1) / along);
            // The sine is 0 at both ends and highest where along is 0.25.
            const double light =
                std::sin(std::numbers::pi * std::sqrt(along)) * (1 - aside * aside) * (1 - aside * aside);
            result.at(x, y) = pack(full[0] * light, full[1] * light, full[2] * light, full[3]);
        }
    }
    return result;
}

Bitmap Bitmap::radialGradient(int width, int height, double centerX, double centerY, double radius, double alpha) {
    Bitmap result(width, height);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const double distance = std::hypot(x + 0.5 - centerX, y + 0.5 - centerY);
            // With a radius of 100, the light is half at a distance of 25 and gone at 50.
            const double light = std::max(0.0, 1 - distance / (radius / 2)) * alpha * 255;
            result.at(x, y) = pack(light, light, light, alpha * 255);
        }
    }
    return result;
}

// The source has to be another bitmap, since its pixels are read while those of this one are
// replaced.
void Bitmap::draw(const Bitmap& source, double left, double top, double scaleX, double scaleY) {
    if (scaleX <= 0 || scaleY <= 0) return;
    const double right = left + source.width() * scaleX, bottom = top + source.height() * scaleY;
    for (int y = std::max(0, toInt(std::floor(top))); y < std::min(bottom, double(_height)); ++y) {
        for (int x = std::max(0, toInt(std::floor(left))); x < std::min(right, double(_width)); ++x) {
            const double fromX = std::max(double(x), left), toX = std::min(x + 1.0, right);
            const double fromY = std::max(double(y), top), toY = std::min(y + 1.0, bottom);
            // The share of the pixel that is painted. With left at 0.5 and a scale of 1, pixel 0
            // is half covered and takes the source from 0 to 0.5.
            const double cover = (toX - fromX) * (toY - fromY);
            const std::array<double, 4> over = mean(source, (fromX - left) / scaleX, (fromY - top) / scaleY,
                                                    (toX - left) / scaleX, (toY - top) / scaleY);
            const std::array<double, 4> under = unpack(at(x, y));
            const double rest = 1 - over[3] / 255 * cover;
            at(x, y) = pack(over[0] * cover + under[0] * rest, over[1] * cover + under[1] * rest,
                            over[2] * cover + under[2] * rest, over[3] * cover + under[3] * rest);
        }
    }
}

Bitmap Bitmap::halved() const {
    Bitmap result(std::max(1, _width / 2), std::max(1, _height / 2));
    for (int y = 0; y < result._height; ++y) {
        for (int x = 0; x < result._width; ++x) {
            // The limit matters only for a side of 1, where the same pixel counts twice. Of an odd
            // side the last row or column is left out: 5 become 2.
            const int right = std::min(2 * x + 1, _width - 1), below = std::min(2 * y + 1, _height - 1);
            std::array<double, 4> sum{};
            for (const Pixel pixel : {at(2 * x, 2 * y), at(right, 2 * y), at(2 * x, below), at(right, below)}) {
                const std::array<double, 4> one = unpack(pixel);
                for (std::size_t i = 0; i < 4; ++i) sum[i] += one[i] / 4;
            }
            result.at(x, y) = pack(sum[0], sum[1], sum[2], sum[3]);
        }
    }
    return result;
}

Bitmap Bitmap::resized(double scaleX, double scaleY) const {
    // A scale that was computed from two sizes is not always exact: 78 × (50 / 78) is a little more than 50.
    const auto roundedUp = [](double size) { return toInt(std::ceil(size - 1e-6)); };
    // 101 at a scale of 0.5 gives 51, and draw() covers only half of the last column, which leaves
    // it half transparent in an opaque picture.
    Bitmap result(roundedUp(_width * scaleX), roundedUp(_height * scaleY));
    result.draw(*this, 0, 0, scaleX, scaleY);
    return result;
}
