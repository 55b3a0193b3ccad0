#pragma once

#include <string_view>

#include "platform/drawing/Texture.h"

class Stopwatch;

// The bitmap fonts of the game. A text asks for one by its key.
class BitmapFontAsset {
public:
    BitmapFontAsset() = delete;

    // Those that are there from the start. The stopwatch writes how long they took.
    static void registerToTextField(Stopwatch* stopwatch = nullptr);

    // Builds one of the play's fonts anew, on a region of the play's atlas or, without a texture, on its own picture.
    // `useScale` halves its measures where that atlas is half as large. Other keys are left alone.
    static void registerToTextFieldFromTexture(std::string_view key, const TexturePtr& texture = nullptr,
                                               bool useScale = false);
};
