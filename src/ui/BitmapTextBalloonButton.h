#pragma once

#include "ui/BitmapText.h"
#include "ui/PlateButton.h"

// A plate with a computed caption in a bitmap font, such as a price.
class BitmapTextBalloonButton : public PlateButton {
public:
    BitmapTextBalloonButton(std::string_view baseTextureName, std::string_view fontName, std::string_view text);

    void setText(std::string_view text);

private:
    BitmapText _caption;
};
