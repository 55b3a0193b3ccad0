#pragma once

#include "media/TextureManager.h"
#include "ui/Button.h"

// A button that is one picture.
class ImageButton : public Button<Image> {
public:
    explicit ImageButton(TexturePtr texture = nullptr, bool autoHideWithInit = true)
        : Button(autoHideWithInit, texture ? std::move(texture) : TextureManager::EMPTY()) {}
};
