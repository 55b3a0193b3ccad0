#pragma once

#include <map>
#include <string>

#include "platform/drawing/Texture.h"

// The downloaded pictures of the map's banners, by their ids in `BannerType`.
struct BannerTextures {
    static inline std::map<std::string, TexturePtr, std::less<>> all;
};
