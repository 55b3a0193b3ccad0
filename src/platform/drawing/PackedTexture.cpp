#include "platform/drawing/PackedTexture.h"

#include <zstd.h>

#include <algorithm>
#include <cstring>

namespace {

// These eight letters, width and height in four bytes each, then the pixels as one packed frame.
constexpr std::string_view NAME = "ROMETEXP";
constexpr std::size_t HEAD = NAME.size() + 8;
constexpr std::uint32_t LARGEST_SIDE = 4096;
constexpr int EFFORT = 19;  // packing takes seconds, once

std::size_t bytesOf(const Bitmap& picture) {
    return picture.pixels().size() * sizeof(Bitmap::Pixel);
}

}  // namespace

std::string packedTexture::pack(const Bitmap& picture) {
    std::string data(NAME);
    for (const int side : {picture.width(), picture.height()}) data.append(reinterpret_cast<const char*>(&side), 4);
    const std::size_t room = ZSTD_compressBound(bytesOf(picture));
    data.resize(HEAD + room);
    data.resize(HEAD + ZSTD_compress(data.data() + HEAD, room, picture.pixels().data(), bytesOf(picture), EFFORT));
    return data;
}

std::optional<Bitmap> packedTexture::unpack(std::string_view data) {
    if (data.size() < HEAD || !data.starts_with(NAME)) return {};
    std::uint32_t width = 0, height = 0;
    std::memcpy(&width, data.data() + NAME.size(), 4);
    std::memcpy(&height, data.data() + NAME.size() + 4, 4);
    if (std::min(width, height) == 0 || std::max(width, height) > LARGEST_SIDE) return {};
    const std::string_view frame = data.substr(HEAD);
    // What the frame says is checked first: a few bytes can't ask for much memory.
    const std::uint64_t expected = std::uint64_t{width} * height * sizeof(Bitmap::Pixel);
    if (ZSTD_getFrameContentSize(frame.data(), frame.size()) != expected) return {};
    Bitmap picture(static_cast<int>(width), static_cast<int>(height));
    const std::size_t unpacked = ZSTD_decompress(picture.pixels().data(), expected, frame.data(), frame.size());
    return unpacked == expected ? std::optional(std::move(picture)) : std::nullopt;
}
