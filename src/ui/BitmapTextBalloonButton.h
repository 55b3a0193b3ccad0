#pragma once

#include "ui/BitmapText.h"
#include "ui/PlateButton.h"

// A plate with a price: a caption in a bitmap font beside a coin, or beside a seal where it costs nothing.
class BitmapTextBalloonButton : public PlateButton {
public:
    BitmapTextBalloonButton(std::string_view baseTextureName, std::string_view fontName, std::string_view text);

    void setText(std::string_view text);
    void setFree(bool isFree);

protected:
    void _implTouchableEffect(bool isTouchable, bool useTransition = true) override;

private:
    void placeCoin();

    Image _coin;
    BitmapText _caption;
};
