#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "platform/drawing/Bitmap.h"

// Most pictures that come from a server are PNGs, and some of them are large.
namespace pngFile {

bool isPng(std::string_view data);
std::optional<Bitmap> read(std::string_view data);  // nothing for damaged data
std::string write(const Bitmap& picture);

}  // namespace pngFile
