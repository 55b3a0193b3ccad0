#pragma once

#include "ui/EmbedFontMultiLineText.h"

// Lines with a shadow to the right and below.
class ShadowMultiLineText : public Sprite {
public:
    explicit ShadowMultiLineText(const std::vector<std::string>& texts, double fontSize = 26, double width = 0,
                                 unsigned color = TextColor::WHITE, unsigned shadowColor = TextColor::SHADOW,
                                 double lineHeight = 1.2, HAlign hAlign = HAlign::CENTER, bool pivotToCenter = true)
        : _shadowText(texts, width, lineHeight, fontSize, shadowColor, hAlign, pivotToCenter),
          _whiteText(texts, width, lineHeight, fontSize, color, hAlign, pivotToCenter) {
        _shadowText.moveTo(2, 2);
        addChild(_shadowText);
        addChild(_whiteText);
    }

private:
    EmbedFontMultiLineText _shadowText;
    EmbedFontMultiLineText _whiteText;
};
