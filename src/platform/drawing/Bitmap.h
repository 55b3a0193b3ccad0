#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// A picture in memory: red, green, blue and alpha, a byte each, colors multiplied by alpha once.
class Bitmap {
public:
    using Pixel = std::uint32_t;  // 0xAABBGGRR, the order in memory

    Bitmap() = default;
    Bitmap(int width, int height, Pixel fill = 0)
        : _width(width), _height(height),
          _pixels(static_cast<std::size_t>(width) * static_cast<std::size_t>(height), fill) {}

    static constexpr int LARGEST_SIDE = 4096;  // of a file, and of what the build packs into one

    // PNG, JPEG or GIF; nothing when the data is damaged, too large or something else.
    static std::optional<Bitmap> decode(std::string_view data);
    std::string toPng() const;

    // From 0xAARRGGBB, not yet multiplied.
    static Pixel pixel(std::uint32_t argb);

    // A ray that widens from the middle of the left side to the whole right one, and fades to black on all sides.
    static Bitmap ray(int size, std::uint32_t rgb);
    // From white in the center to black at half the radius, and black beyond; one opacity for all.
    static Bitmap radialGradient(int width, int height, double centerX, double centerY, double radius, double alpha);

    int width() const { return _width; }
    int height() const { return _height; }
    Pixel& at(int x, int y) {
        return _pixels[static_cast<std::size_t>(y) * static_cast<std::size_t>(_width) + static_cast<std::size_t>(x)];
    }
    Pixel at(int x, int y) const { return const_cast<Bitmap&>(*this).at(x, y); }
    const std::vector<Pixel>& pixels() const { return _pixels; }
    std::vector<Pixel>& pixels() { return _pixels; }

    // Draws another picture onto this one, scaled and smoothed, its top left corner at a place.
    void draw(const Bitmap& source, double x, double y, double scaleX = 1, double scaleY = 1);
    Bitmap halved() const;  // rounded down, but for the last pixel
    // A scaled copy; the new size is rounded up.
    Bitmap resized(double scaleX, double scaleY) const;

    Bitmap part(int x, int y, int width, int height) const;  // transparent where it sticks out
    void put(const Bitmap& source, int x, int y);            // in place of what is there, not over it
    void tint(std::uint32_t rgb, double share);              // every pixel goes so far toward the color
    void fillCircle(double centerX, double centerY, double radius, Pixel color);
    Bitmap maskedBy(const Bitmap& mask) const;  // seen only where the mask, of the same size, has been painted

    // Grey clouds, the same for one seed. Copies fit to each other on all sides. The largest are as wide and high as
    // given.
    static Bitmap noise(int width, int height, double cloudWidth, double cloudHeight, int octaves, std::uint32_t seed);

private:
    int _width = 0;
    int _height = 0;
    std::vector<Pixel> _pixels;
};
