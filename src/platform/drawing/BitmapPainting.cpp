/*
 * Paints into arrays of 32-bit pixels: copies, tints, soft circles, masks and cloudy noise. Red
 * lies in the lowest byte and alpha in the highest, and colors are already multiplied by alpha, so
 * a pixel fades when all four bytes shrink alike. Noise lays several Clouds grids over each other,
 * each finer than the one before, and fills the picture row by row.
 */
#include <algorithm>
#include <cmath>
#include <random>

#include "platform/data/Numbers.h"
#include "platform/drawing/Bitmap.h"

namespace {

// Every byte of a pixel by a factor of 0 to 1.
Bitmap::Pixel times(Bitmap::Pixel pixel, double factor) {
    // Adding 0.5 rounds to the nearest value: 255 at a factor of 0.5 becomes 128. A factor above 1
    // could spill into the next byte.
    Bitmap::Pixel result = 0;
    for (const int shift : {0, 8, 16, 24}) result |= toUint((pixel >> shift & 255) * factor + 0.5) << shift;
    return result;
}

// Random heights at the corners of a grid that begins anew at its edges, and smooth ways between them.
class Clouds {
public:
    // The row holds one height more than there are corners, so that `at` can read left + 1 in the
    // last cell. It is sized from _across, which therefore has to be declared before it.
    Clouds(int width, int height, double cloudWidth, double cloudHeight, std::mt19937& random)
        : _across(width, cloudWidth), _down(height, cloudHeight), _row(_across.corners + 1) {
        for (std::size_t i = 0; i < _across.corners * _down.corners; ++i) {
            _heights.push_back(double(random()) / double(std::mt19937::max()));
        }
    }

    // From here on, `at` gives the heights of this row.
    void enterRow(int y) {
        const auto [top, share] = _down.places[static_cast<std::size_t>(y)];
        for (std::size_t column = 0; column < _row.size(); ++column) {
            _row[column] = std::lerp(corner(column, top), corner(column, top + 1), share);
        }
    }
    // Needs enterRow first, which has already mixed the corners downward, so only the way across
    // is left for each pixel.
    double at(int x) const {
        const auto [left, share] = _across.places[static_cast<std::size_t>(x)];
        return _row[left] + (_row[left + 1] - _row[left]) * share;
    }

private:
    // Where each pixel lies between two corners.
    struct Axis {
        struct Place {
            std::size_t corner;
            double share;
        };
        std::size_t corners;
        std::vector<Place> places;

        // A whole number of cells, at least one, fits the length, so clouds are stretched a little
        // to meet at the edges. A length of 100 with clouds of 30 gives 3 corners; pixel 25 lies
        // at 0.75, so its corner is 0 and its share 0.5625 * 1.5 = 0.84. The curve is flat at both
        // ends, which hides the grid lines.
        Axis(int length, double cloud)
            : corners(static_cast<std::size_t>(std::max(1, toInt(std::round(length / cloud))))) {
            for (int i = 0; i < length; ++i) {
                const double place = i * double(corners) / length, way = place - std::floor(place);
                places.push_back({static_cast<std::size_t>(place), way * way * (3 - 2 * way)});
            }
        }
    };
    double corner(std::size_t column, std::size_t row) const {
        // The corner after the last is the first again: with 3 corners, column 3 reads column 0,
        // and the right edge runs on into the left.
        return _heights[row % _down.corners * _across.corners + column % _across.corners];
    }

    Axis _across, _down;
    std::vector<double> _heights, _row;
};

}  // namespace

Bitmap Bitmap::part(int left, int top, int width, int height) const {
    Bitmap result(width, height);
    // The negative offset brings the wanted corner to 0, 0, and `put` cuts off what does not
    // overlap.
    result.put(*this, -left, -top);
    return result;
}

void Bitmap::put(const Bitmap& source, int left, int top) {
    // Both are columns of the source. One 10 wide, put at -3 into a width of 8, is copied from
    // column 3 up to 10 and lands at column 0.
    const int first = std::max(0, -left), last = std::min(source._width, _width - left);
    if (first >= last) return;
    for (int y = std::max(0, -top); y < std::min(source._height, _height - top); ++y) {
        std::copy_n(&source._pixels[static_cast<std::size_t>(y) * static_cast<std::size_t>(source._width) +
                                    static_cast<std::size_t>(first)],
                    last - first, &at(left + first, top + y));
    }
}

void Bitmap::tint(std::uint32_t rgb, double share) {
    const double red = rgb >> 16 & 255, green = rgb >> 8 & 255, blue = rgb & 255;
    for (Pixel& pixel : _pixels) {
        const Pixel alpha = pixel >> 24;
        const auto mixed = [&](int shift, double color) {
            // The new color is multiplied by the pixel's own alpha first, or faint pixels would
            // become brighter than their alpha allows. Alpha itself stays as it is.
            return toUint((pixel >> shift & 255) * (1 - share) + color * alpha / 255 * share + 0.5) << shift;
        };
        pixel = mixed(0, red) | mixed(8, green) | mixed(16, blue) | alpha << 24;
    }
}

void Bitmap::fillCircle(double centerX, double centerY, double radius, Pixel color) {
    for (int y = std::max(0, toInt(centerY - radius)); y < std::min<double>(_height, centerY + radius + 1); ++y) {
        for (int x = std::max(0, toInt(centerX - radius)); x < std::min<double>(_width, centerX + radius + 1); ++x) {
            // The distance from the pixel's middle to the rim, plus a half, serves as the covered
            // share: with a radius of 10, a middle 10.2 away is covered by 0.3.
            const double cover = std::clamp(radius + 0.5 - std::hypot(x + 0.5 - centerX, y + 0.5 - centerY), 0.0, 1.0);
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
    // Pixels are matched by index, not by place, so both pictures need the same width to line up.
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
    const double weights = 2 - std::pow(0.5, octaves - 1);  // 1 + 1/2 + 1/4 …
    for (int y = 0; y < height; ++y) {
        for (Clouds& layer : layers) layer.enterRow(y);
        for (int x = 0; x < width; ++x) {
            // The weights halve with each layer and add up to 255, so the sum fits a byte: three
            // layers have weights of 1.75 in all and start at 255 / 1.75, about 146.
            double sum = 0, weight = 255 / weights;
            for (const Clouds& layer : layers) {
                sum += layer.at(x) * weight;
                weight /= 2;
            }
            // The multiplication copies the gray into all three color bytes, and alpha is set to
            // full.
            result.at(x, y) = toUint(sum) * 0x010101U | 0xFF000000U;
        }
    }
    return result;
}
