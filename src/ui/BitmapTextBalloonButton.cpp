#include "ui/BitmapTextBalloonButton.h"

#include "media/DisplayObjectUtil.h"
#include "media/TextureManager.h"

namespace {

constexpr double COIN_X = 26, COIN_Y = -6, GAP = 4, MARGIN = 18;  // the coin hangs over the left end

}  // namespace

BitmapTextBalloonButton::BitmapTextBalloonButton(std::string_view baseTextureName, std::string_view fontName,
                                                 std::string_view text)
    : PlateButton(baseTextureName), _caption(fontName, "", 0, 0, true) {
    _coin.setTouchable(false);
    _coin.moveTo(COIN_X - textureWidth() / 2, COIN_Y);
    addChild(_coin);
    setFree(false);
    _caption.setTouchable(false);
    addChild(_caption);
    setText(text);
}

void BitmapTextBalloonButton::setText(std::string_view text) {
    _caption.setText(text);
    const double left = COIN_X + _coin.width() / 2 + GAP;
    _caption.shrinkTo(textureWidth() - left - MARGIN);
    DisplayObjectUtil::moveToPixel(_caption, (left - MARGIN) / 2, 0);
    setContentSize(_caption.width(), _caption.height());
}

void BitmapTextBalloonButton::setFree(bool isFree) {
    _coin.setTexture(
        TextureManager::instance().getTexture(isFree ? "window_common_price_free" : "window_common_price_coin"));
    _coin.readjustSize();
    _coin.setPivot(_coin.width() / 2, _coin.height() / 2);
    setText(_caption.text());
}
