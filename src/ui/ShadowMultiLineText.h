/*
 * Draws the same lines twice, in the shadow colour and in white, with equal width, size and line
 * height so that both copies are laid out alike.
 */
#pragma once

#include "ui/EmbedFontMultiLineText.h"

// White lines with a shadow to the right and below.
class ShadowMultiLineText : public Sprite {
public:
    ShadowMultiLineText(const std::vector<std::string>& texts, double fontSize, double width, double lineHeight = 1.2,
                        unsigned shadowColor = TextColor::SHADOW)
        : _shadowText(texts, width, lineHeight, fontSize, shadowColor),
          _whiteText(texts, width, lineHeight, fontSize, TextColor::WHITE) {
        _shadowText.moveTo(2, 2);
        // Added first, so that it lies beneath the white copy.
        addChild(_shadowText);
        addChild(_whiteText);
    }

private:
    EmbedFontMultiLineText _shadowText;
    EmbedFontMultiLineText _whiteText;
};
