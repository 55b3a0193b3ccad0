#pragma once

#include "ui/FittedText.h"

// A text in a bitmap font, in its own size and colors.
class BitmapText : public FittedText {
public:
    explicit BitmapText(std::string_view fontName, std::string_view text = {}, double width = 0, double height = 0,
                        bool pivotToCenter = false)
        : FittedText(text, width, height, pivotToCenter, fontName, OWN_SIZE, 0xFFFFFF) {}
};
