#pragma once

#include "ui/Button.h"

// A button made of other display objects.
class LightSpriteButton : public Button<Sprite> {
public:
    explicit LightSpriteButton(bool autoHideWithInit = true) : Button(autoHideWithInit) {}
};
