#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "platform/drawing/Bitmap.h"

// A picture as the GPU takes it, packed for the way from a server: unpacking takes a tenth of the time that a PNG
// takes.
namespace packedTexture {

std::string pack(const Bitmap& picture);
std::optional<Bitmap> unpack(std::string_view data);  // nothing for damaged data

}  // namespace packedTexture
