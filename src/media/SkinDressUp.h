#pragma once

#include <memory>

#include "platform/drawing/TextureAtlas.h"

// What the pieces of the next play wear, when its skin brings that. It serves one play.
struct SkinDressUp {
    static inline std::shared_ptr<const TextureAtlas> next;
};
