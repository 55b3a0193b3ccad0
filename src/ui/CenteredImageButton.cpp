/*
 * Keeps the pivot of an image button in the middle of its texture, measuring anew only when a
 * texture of another size is set.
 */
#include "ui/CenteredImageButton.h"

#include "media/DisplayObjectUtil.h"

void CenteredImageButton::simpleSetup(std::string_view textureName, double x, double y, Sprite* container,
                                      bool touchable, std::string_view tapSound) {
    initialize();
    if (!textureName.empty()) setTexture(TextureManager::instance().getTexture(textureName));
    DisplayObjectUtil::moveToPixel(*this, x, y);
    setTouchable(touchable);
    tapSoundId = tapSound;
    if (container) container->addChild(*this);
}

void CenteredImageButton::setTexture(TexturePtr texture) {
    ImageButton::setTexture(std::move(texture));
    // The stored size starts at 0 by 0, so the first real texture is centered; a later one of
    // equal size skips readjustSize.
    if (this->texture()->width() != _textureWidth || this->texture()->height() != _textureHeight) center();
}

void CenteredImageButton::center() {
    readjustSize();
    _textureWidth = texture()->width();
    _textureHeight = texture()->height();
    setPivot(_textureWidth / 2, _textureHeight / 2);
}
