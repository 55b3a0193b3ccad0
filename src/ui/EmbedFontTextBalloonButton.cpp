/*
 * Keeps a caption centred on a plate and lets the balloon effect answer touches, starting from a
 * scale that the caller can set.
 */
#include "ui/EmbedFontTextBalloonButton.h"

#include "media/DisplayObjectUtil.h"

EmbedFontTextBalloonButton::EmbedFontTextBalloonButton(std::string_view baseTextureName, std::string_view text)
    : PlateButton(baseTextureName), _caption("", textureWidth(), textureHeight(), true) {
    addChild(_caption);
    setText(text);
}

void EmbedFontTextBalloonButton::setText(std::string_view text) {
    _caption.setText(text);
    // A new text changes the size of the caption, so its place and the content size are worked out
    // again.
    DisplayObjectUtil::moveToPixel(_caption, 0, 0);
    setContentSize(_caption.width(), _caption.height());
}

void EmbedFontTextBalloonButton::setBaseScale(double scale) {
    _baseScale = scale;
    setScale(scale);
}

void EmbedFontTextBalloonButton::_implTouchEffect(bool isTouched, bool useTransition) {
    _balloon.run(*this, isTouched, useTransition, _baseScale);
}
