#include <algorithm>
#include <cmath>
#include <random>

#include "platform/data/Numbers.h"
#include "platform/drawing/Bitmap.h"

namespace {

// Every byte of a pixel by a factor of 0 to 1.
Bitmap::Pixel times(Bitmap::Pixel pixel, double factor) {
    Bitmap::Pixel result = 0;
    for (const int shift : {0, 8, 16, 24}) result |= toUint((pixel >> shift & 255) * factor + 0.5) << shift;
    return result;
}

// Random heights at the corners of a grid that begins anew at its edges, and smooth ways between them.
class Clouds {
public:
    Clouds(int width, int height, double cloudWidth, double cloudHeight, std::mt19937& random)
        : _columns(std::max(1, toInt(std::round(width / cloudWidth)))),
          _rows(std::max(1, toInt(std::round(height / cloudHeight)))),
          _stepX(double(_columns) / width),
          _stepY(double(_rows) / height) {
        for (int i = 0; i < _columns * _rows; ++i) _heights.push_back(double(random()) / double(std::mt19937::max()));
    }

    double at(int x, int y) const {
        const double column = x * _stepX, row = y * _stepY;
        const int left = toInt(column), top = toInt(row);
        const double right = smooth(column - left), down = smooth(row - top);
        const double above = std::lerp(corner(left, top), corner(left + 1, top), right);
        const double below = std::lerp(corner(left, top + 1), corner(left + 1, top + 1), right);
        return std::lerp(above, below, down);
    }

private:
    static double smooth(double way) { return way * way * (3 - 2 * way); }
    double corner(int column, int row) const {
        return _heights[static_cast<std::size_t>(row % _rows * _columns + column % _columns)];
    }

    int _columns, _rows;
    double _stepX, _stepY;
    std::vector<double> _heights;
};

}  // namespace

Bitmap Bitmap::part(int left, int top, int width, int height) const {
    Bitmap result(width, height);
    result.put(*this, -left, -top);
    return result;
}

void Bitmap::put(const Bitmap& source, int left, int top) {
    const int first = std::max(0, -left), last = std::min(source._width, _width - left);
    if (first >= last) return;
    for (int y = std::max(0, -top); y < std::min(source._height, _height - top); ++y) {
        std::copy_n(&source._pixels[static_cast<std::size_t>(y) * static_cast<std::size_t>(source._width) + static_cast<std::size_t>(first)],
                    last - first, &at(left + first, top + y));
    }
}

void Bitmap::tint(std::uint32_t rgb, double share) {
    const double red = rgb >> 16 & 255, green = rgb >> 8 & 255, blue = rgb & 255;
    for (Pixel& pixel : _pixels) {
        const Pixel alpha = pixel >> 24;
        const auto mixed = [&](int shift, double color) {
            return toUint((pixel >> shift & 255) * (1 - share) + color * alpha / 255 * share + 0.5) << shift;
        };
        pixel = mixed(0, red) | mixed(8, green) | mixed(16, blue) | alpha << 24;
    }
}

void Bitmap::fillCircle(double centreX, double centreY, double radius, Pixel color) {
    for (int y = std::max(0, toInt(centreY - radius)); y < std::min<double>(_height, centreY + radius + 1); ++y) {
        for (int x = std::max(0, toInt(centreX - radius)); x < std::min<double>(_width, centreX + radius + 1); ++x) {
            const double cover = std::clamp(radius + 0.5 - std::hypot(x + 0.5 - centreX, y + 0.5 - centreY), 0.0, 1.0);
            if (cover >= 1) {
                at(x, y) = color;
            } else if (cover > 0) {
                // What an earlier circle has covered stays covered where their edges meet.
                const Pixel edge = times(color, cover);
                if (edge >> 24 > at(x, y) >> 24) at(x, y) = edge;
            }
        }
    }
}

Bitmap Bitmap::maskedBy(const Bitmap& mask) const {
    Bitmap result(_width, _height);
    for (std::size_t i = 0; i < std::min(_pixels.size(), mask._pixels.size()); ++i) {
        const Pixel cover = mask._pixels[i] >> 24;
        if (cover > 0) result._pixels[i] = cover == 255 ? _pixels[i] : times(_pixels[i], cover / 255.0);
    }
    return result;
}

Bitmap Bitmap::noise(int width, int height, double cloudWidth, double cloudHeight, int octaves, std::uint32_t seed) {
    std::mt19937 random(seed);
    std::vector<Clouds> layers;
    for (int octave = 0; octave < octaves; ++octave) {
        layers.emplace_back(width, height, cloudWidth / (1 << octave), cloudHeight / (1 << octave), random);
    }
    Bitmap result(width, height);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            double sum = 0, weight = 1, weights = 0;
            for (const Clouds& layer : layers) {
                sum += layer.at(x, y) * weight;
                weights += weight;
                weight /= 2;
            }
            result.at(x, y) = toUint(sum / weights * 255) * 0x010101U | 0xFF000000U;
        }
    }
    return result;
}
