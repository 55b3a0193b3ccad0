#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "platform/drawing/Pixels.h"

// A picture as the GPU takes it, packed: so lie all pictures on the disk that come with the game, and so a server sends
// atlases. Unpacking takes a tenth of the time that a PNG takes.
namespace packedTexture {

// What is often drawn much smaller brings copies of half and a quarter of its size.
std::string pack(const Bitmap& picture, bool hasSmallerCopies = false);
Pixels unpack(std::string_view data);        // none for damaged data
Bitmap unpackBitmap(std::string_view data);  // the same to work on, without smaller copies

// Width and height, from the first bytes; nothing for other data.
constexpr std::size_t HEAD = 16;
std::optional<std::pair<int, int>> size(std::string_view head);

}  // namespace packedTexture
