#include "ui/BitmapTextBalloonButton.h"

#include <algorithm>
#include <cmath>

#include "media/DisplayObjectUtil.h"
#include "media/TextureManager.h"

namespace {

// The coin stands as near to the caption as this from the plate's left end, and hangs over it no further than that.
constexpr double NEAREST = 56, OVERHANG = 24, COIN_Y = -6, GAP = 3;

}  // namespace

BitmapTextBalloonButton::BitmapTextBalloonButton(std::string_view baseTextureName, std::string_view fontName,
                                                 std::string_view text)
    : PlateButton(baseTextureName), _caption(fontName, "", 0, 0, true) {
    _coin.setTouchable(false);
    addChild(_coin);
    setFree(false);
    _caption.setTouchable(false);
    addChild(_caption);
    setText(text);
}

void BitmapTextBalloonButton::setText(std::string_view text) {
    _caption.setText(text);
    DisplayObjectUtil::moveToPixel(_caption, 0, 0);
    setContentSize(_caption.width(), _caption.height());
    placeCoin();
}

void BitmapTextBalloonButton::setFree(bool isFree) {
    _coin.setTexture(
        TextureManager::instance().getTexture(isFree ? "window_common_price_free" : "window_common_price_coin"));
    placeCoin();
}

// A pale one would let the plate's edge shine through.
void BitmapTextBalloonButton::_implTouchableEffect(bool isTouchable, bool useTransition) {
    PlateButton::_implTouchableEffect(isTouchable, useTransition);
    _coin.setVisible(isTouchable);
}

// The caption keeps its size and the middle, so beside a long one the coin is smaller.
void BitmapTextBalloonButton::placeCoin() {
    const double right = std::min(std::floor((textureWidth() - _caption.width()) / 2) - GAP, NEAREST);
    _coin.setScale(1);
    _coin.readjustSize();
    _coin.setPivot(_coin.width() / 2, _coin.height() / 2);
    _coin.setScale(std::clamp((right + OVERHANG) / _coin.width(), 0.0, 1.0));
    _coin.moveTo(right - (_coin.width() + textureWidth()) / 2, COIN_Y);
}
