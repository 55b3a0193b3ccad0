/*
 * Reads PNGs with libpng, and writes them chunk by chunk with only zlib to help. The bitmaps hold
 * colors multiplied by alpha while a PNG stores them straight, so read multiplies the pixels at
 * the end and write divides them before packing.
 */
#include "platform/drawing/PngFile.h"

#include <png.h>
#include <zlib.h>

#include <algorithm>
#include <utility>

namespace {

constexpr std::string_view BEGIN = "\x89PNG\r\n\x1A\n", END = "IEND";

// (c · a / 255), rounded, without a division.
std::uint32_t times(std::uint32_t color, std::uint32_t alpha) {
    // For 200 and 128 the product is 25728; (25728 + 100) >> 8 gives 100, as 100.39 rounds to. For
    // 255 and 255 it gives exactly 255.
    const std::uint32_t product = color * alpha + 128;
    return (product + (product >> 8)) >> 8;
}

Bitmap::Pixel multiplied(Bitmap::Pixel straight) {
    const std::uint32_t alpha = straight >> 24;
    if (alpha == 255) return straight;
    return times(straight & 255, alpha) | times(straight >> 8 & 255, alpha) << 8 |
           times(straight >> 16 & 255, alpha) << 16 | alpha << 24;
}

Bitmap::Pixel divided(Bitmap::Pixel multiplied) {
    const std::uint32_t alpha = multiplied >> 24;
    // With alpha 0 the color is lost and a division impossible, so the pixel becomes 0.
    if (alpha == 255 || alpha == 0) return alpha == 0 ? 0 : multiplied;
    Bitmap::Pixel straight = alpha << 24;
    for (const int shift : {0, 8, 16}) {
        // Half of alpha is added to round. 100 at alpha 128 gives (25500 + 64) / 128 = 199, so a
        // straight 200 can come back one lower. The limit keeps a color above its alpha from
        // spilling into the next byte.
        straight |= std::min(255U, ((multiplied >> shift & 255) * 255 + alpha / 2) / alpha) << shift;
    }
    return straight;
}

// Without the usual filters: drawings with flat colors become smaller so, and are read in a third of the time.
std::string packedRows(const Bitmap& picture) {
    constexpr char NO_FILTER = 0;
    std::string rows;
    // The height is added because each row begins with one byte for its filter.
    rows.reserve((picture.pixels().size() * sizeof(Bitmap::Pixel)) + static_cast<std::size_t>(picture.height()));
    for (int y = 0; y < picture.height(); ++y) {
        rows += NO_FILTER;
        for (int x = 0; x < picture.width(); ++x) {
            const Bitmap::Pixel pixel = divided(picture.at(x, y));
            rows.append(reinterpret_cast<const char*>(&pixel), sizeof pixel);
        }
    }
    // Room for the worst case; compress then sets the size to what it used, and the rest is cut
    // off.
    uLongf size = compressBound(rows.size());
    std::string packed(size, 0);
    compress(reinterpret_cast<Bytef*>(packed.data()), &size, reinterpret_cast<const Bytef*>(rows.data()), rows.size());
    packed.resize(size);
    return packed;
}

std::string bigEndian(std::uint32_t number) {
    std::string bytes;
    for (const int shift : {24, 16, 8, 0}) bytes += static_cast<char>(number >> shift & 255);
    return bytes;
}

// The checksum covers name and content, but the length counts the content alone, so the closing
// chunk has length 0.
std::string chunk(std::string_view name, const std::string& content) {
    const std::string whole = std::string(name) + content;
    const auto sum = crc32(0, reinterpret_cast<const Bytef*>(whole.data()), static_cast<uInt>(whole.size()));
    return bigEndian(static_cast<std::uint32_t>(content.size())) + whole + bigEndian(static_cast<std::uint32_t>(sum));
}

}  // namespace

bool pngFile::isPng(std::string_view data) {
    return data.starts_with(BEGIN);
}

// The library would also take what is left of one that was cut short. It writes straight into the bitmap.
std::optional<Bitmap> pngFile::read(std::string_view data) {
    png_image picture{.version = PNG_IMAGE_VERSION};
    if (data.rfind(END) == data.npos || !png_image_begin_read_from_memory(&picture, data.data(), data.size())) {
        return {};
    }
    // Tested before the bitmap is made, so that a header alone can't ask for huge memory. Leaving
    // here means freeing the image by hand, which png_image_finish_read otherwise does itself.
    if (std::cmp_greater(std::max(picture.width, picture.height), Bitmap::LARGEST_SIDE)) {
        png_image_free(&picture);
        return {};
    }
    picture.format = PNG_FORMAT_RGBA;
    Bitmap bitmap(static_cast<int>(picture.width), static_cast<int>(picture.height));
    // A row stride of 0 means rows without gaps, as the bitmap has them.
    if (!png_image_finish_read(&picture, nullptr, bitmap.pixels().data(), 0, nullptr)) return {};
    std::ranges::transform(bitmap.pixels(), bitmap.pixels().begin(), multiplied);
    return bitmap;
}

std::string pngFile::write(const Bitmap& picture) {
    const auto side = [](int length) { return bigEndian(static_cast<std::uint32_t>(length)); };
    // Eight bits per channel, color type 6 for RGBA, then the standard compression and filter
    // methods and no interlacing.
    const std::string eightBitsOfFourColors{8, 6, 0, 0, 0};
    return std::string(BEGIN) + chunk("IHDR", side(picture.width()) + side(picture.height()) + eightBitsOfFourColors) +
           chunk("IDAT", packedRows(picture)) + chunk(END, {});
}
