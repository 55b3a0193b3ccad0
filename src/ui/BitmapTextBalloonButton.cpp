/*
 * Puts a caption in a bitmap font on a plate and keeps the plate's content size in step with the
 * text.
 */
#include "ui/BitmapTextBalloonButton.h"

#include "media/DisplayObjectUtil.h"

BitmapTextBalloonButton::BitmapTextBalloonButton(std::string_view baseTextureName, std::string_view fontName,
                                                 std::string_view text)
    : PlateButton(baseTextureName), _caption(fontName, "", 0, 0, true) {
    _caption.setTouchable(false);
    addChild(_caption);
    setText(text);
}

void BitmapTextBalloonButton::setText(std::string_view text) {
    _caption.setText(text);
    DisplayObjectUtil::moveToPixel(_caption, 0, 0);
    // Measured after setText, since the size depends on the new text.
    setContentSize(_caption.width(), _caption.height());
}
