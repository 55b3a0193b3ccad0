#pragma once

#include "media/TextureManager.h"
#include "ui/LightView.h"

// A small view that is one picture.
class LightImage : public LightView<Image> {
public:
    explicit LightImage(TexturePtr texture = nullptr, bool autoHideWithInit = true)
        : LightView(autoHideWithInit, texture ? std::move(texture) : TextureManager::EMPTY()) {}
};
