#pragma once

#include "ui/BitmapText.h"
#include "ui/PlateButton.h"

// A plate with a price: a caption in a bitmap font beside a coin.
class BitmapTextBalloonButton : public PlateButton {
public:
    BitmapTextBalloonButton(std::string_view baseTextureName, std::string_view fontName, std::string_view text);

    void setText(std::string_view text);

private:
    Owned<Image> _coin;
    BitmapText _caption;
};
