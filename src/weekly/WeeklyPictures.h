#pragma once

#include "data/TextureName.h"
#include "media/TextureManager.h"

// The pictures of the week's windows stay for as long as a way through several of them goes on.
namespace weeklyPictures {

inline constexpr std::string_view HOLDER = "weekly";

inline void load() {
    TextureManager::instance().loadTextureAtlas(TextureName::WINDOW_WEEKLY, HOLDER);
}
inline void release() {
    TextureManager::instance().disposeTextureAtlas(TextureName::WINDOW_WEEKLY, HOLDER);
}

}  // namespace weeklyPictures
