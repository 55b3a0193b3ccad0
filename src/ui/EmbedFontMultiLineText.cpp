/*
 * Stacks one text field per string, measuring the sprite so far to find where the next begins, and
 * may then put the pivot in the middle.
 */
#include "ui/EmbedFontMultiLineText.h"

#include <cmath>

#include "ui/EmbedFontText.h"

EmbedFontMultiLineText::EmbedFontMultiLineText(const std::vector<std::string>& texts, double width, double lineHeight,
                                               double fontSize, unsigned color, HAlign hAlign, bool pivotToCenter) {
    for (const std::string& text : texts) {
        const double top = height();
        auto& line = create<EmbedFontText>(text, width, 0, false, fontSize, color);
        line.setHAlign(hAlign);
        line.setScaleY(text == " " ? 0.5 : 1);
        line.setY(top > 0 ? std::trunc(top + line.height() * (lineHeight - 1)) : 0);
    }
    if (pivotToCenter) setPivot(std::floor(this->width() * 0.5 + 0.5), std::floor(height() * 0.5 + 0.5));
}
