#pragma once

#include <algorithm>
#include <cmath>

#include "data/TextColor.h"
#include "media/EmbedFontAsset.h"
#include "ui/FittedText.h"

// A text in the vector font.
class EmbedFontText : public FittedText {
public:
    explicit EmbedFontText(std::string_view text = {}, double width = 0, double height = 0, bool pivotToCenter = false,
                           double fontSize = 26, unsigned color = TextColor::NORMAL)
        : FittedText(text, width, height, pivotToCenter, EmbedFontAsset::DF_ROUNDED_BOLD, fontSize, color) {
        setTouchable(false);
    }

    // The size at which the longest line of a text has room, and no larger one than wanted.
    static double fittedSize(std::string_view text, double wanted, double width) {
        const double needed = EmbedFontText(text, 0, 0, false, wanted).width();
        return needed > width ? std::floor(wanted * width / needed) : wanted;
    }
};
