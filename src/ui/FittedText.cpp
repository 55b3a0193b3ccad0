/*
 * Sizes a text field to its content where no size is given, and sets the pivot again after each
 * change here that can alter the box.
 */
#include "ui/FittedText.h"

#include <algorithm>
#include <cmath>

FittedText::FittedText(std::string_view text, double width, double height, bool pivotToCenter, std::string_view font,
                       double size, unsigned color)
    : TextField(width > 0 ? width : 32, height > 0 ? height : 32, text, font, size, color),
      _pivotToCenter(pivotToCenter) {
    setAutoSize(width <= 0, height <= 0);
    center();
}

void FittedText::setText(std::string_view text) {
    TextField::setText(text);
    center();
}

void FittedText::setLineSpacing(double lines) {
    TextField::setLineSpacing(lines);
    center();
}

void FittedText::shrinkTo(double width) {
    // A text 125 wide with 100 allowed is scaled to 0.8. The lower bound of 1 keeps an empty text
    // from dividing by zero.
    setScale(std::min(1.0, width / std::max(textWidth(), 1.0)));
}

void FittedText::center() {
    if (_pivotToCenter) {
        const Rectangle box = bounds();
        setPivot(std::floor(box.width * 0.5 + 0.5), std::floor(box.height * 0.5 + 0.5));
    }
}
