#include "platform/drawing/PackedTexture.h"

#include <zstd.h>

#include <algorithm>
#include <cstring>
#include <memory>
#include <tuple>
#include <utility>
#include <vector>

namespace {

// These eight letters, width and height in four bytes each, then the pixels as one packed frame, with all copies.
constexpr std::string_view NAME = "ROMETEXP";
static_assert(packedTexture::HEAD == NAME.size() + 8);
constexpr int SMALLER_COPIES = 2;
constexpr int EFFORT = 7;  // packs 250 MB a second; more makes it hardly smaller, and less is unpacked more slowly

// How many pictures of falling size take this many bytes: 1 without copies, 0 when it can't be.
int levelsOf(int width, int height, std::uint64_t bytes) {
    std::uint64_t sum = 0;
    for (int level = 0; level <= SMALLER_COPIES; ++level) {
        const auto side = [level](int whole) { return static_cast<std::uint64_t>(std::max(whole >> level, 1)); };
        sum += sizeof(Bitmap::Pixel) * side(width) * side(height);
        if (sum == bytes) return level + 1;
    }
    return 0;
}

}  // namespace

std::string packedTexture::pack(const Bitmap& picture, bool hasSmallerCopies) {
    std::vector<Bitmap::Pixel> pixels = picture.pixels();
    Bitmap smaller = picture;
    for (int copies = hasSmallerCopies ? SMALLER_COPIES : 0; copies > 0; --copies) {
        smaller = smaller.halved();
        pixels.insert(pixels.end(), smaller.pixels().begin(), smaller.pixels().end());
    }
    std::string data(NAME);
    for (const int side : {picture.width(), picture.height()}) data.append(reinterpret_cast<const char*>(&side), 4);
    const std::size_t bytes = pixels.size() * sizeof(Bitmap::Pixel), room = ZSTD_compressBound(bytes);
    data.resize(HEAD + room);
    data.resize(HEAD + ZSTD_compress(data.data() + HEAD, room, pixels.data(), bytes, EFFORT));
    return data;
}

std::optional<std::pair<int, int>> packedTexture::size(std::string_view head) {
    if (head.size() < HEAD || !head.starts_with(NAME)) return {};
    std::uint32_t width = 0, height = 0;
    std::memcpy(&width, head.data() + NAME.size(), 4);
    std::memcpy(&height, head.data() + NAME.size() + 4, 4);
    if (std::min(width, height) == 0 || std::cmp_greater(std::max(width, height), Bitmap::LARGEST_SIDE)) return {};
    return std::pair(static_cast<int>(width), static_cast<int>(height));
}

Pixels packedTexture::unpack(std::string_view data) {
    const auto sides = size(data);
    if (!sides) return {};
    const std::string_view frame = data.substr(HEAD);
    // What the frame says is checked first: a few bytes can't ask for much memory.
    const std::uint64_t bytes = ZSTD_getFrameContentSize(frame.data(), frame.size());
    Pixels picture;
    std::tie(picture.width, picture.height) = *sides;
    picture.levels = levelsOf(picture.width, picture.height, bytes);
    if (picture.levels == 0) return {};
    const auto pixels = std::make_shared_for_overwrite<Bitmap::Pixel[]>(bytes / sizeof(Bitmap::Pixel));
    if (ZSTD_decompress(pixels.get(), bytes, frame.data(), frame.size()) != bytes) return {};
    picture.data = pixels.get();
    picture.keeper = pixels;
    return picture;
}

Bitmap packedTexture::unpackBitmap(std::string_view data) {
    const Pixels pixels = unpack(data);
    if (!pixels.data) return {};
    Bitmap picture(pixels.width, pixels.height);
    std::copy_n(pixels.data, picture.pixels().size(), picture.pixels().begin());
    return picture;
}
