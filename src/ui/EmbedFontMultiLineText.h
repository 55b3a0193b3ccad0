#pragma once

#include <string>
#include <vector>

#include "data/TextColor.h"
#include "platform/drawing/Sprite.h"
#include "platform/drawing/TextField.h"

// Lines in the vector font, one under the other. A line that is one blank is half as high.
class EmbedFontMultiLineText : public Sprite {
public:
    explicit EmbedFontMultiLineText(const std::vector<std::string>& texts, double width, double lineHeight = 1.2,
                                    double fontSize = 26, unsigned color = TextColor::NORMAL,
                                    HAlign hAlign = HAlign::CENTER, bool pivotToCenter = true);
};
