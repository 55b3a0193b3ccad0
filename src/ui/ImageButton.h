#pragma once

#include "ui/Button.h"

// A button that is one picture.
class ImageButton : public Button<Image> {
public:
    explicit ImageButton(TexturePtr texture = nullptr, bool autoHideWithInit = true)
        : Button(autoHideWithInit, texture ? std::move(texture) : Texture::empty(64, 64)) {}
};
