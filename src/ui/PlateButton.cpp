/*
 * Keeps one image as the button's body and gives it a new texture, size and center whenever the
 * picture changes.
 */
#include "ui/PlateButton.h"

#include "media/DisplayObjectUtil.h"
#include "media/TextureManager.h"

PlateButton::PlateButton(std::string_view baseTextureName) {
    if (!baseTextureName.empty()) PlateButton::setBaseTexture(TextureManager::instance().getTexture(baseTextureName));
    initialize();
}

void PlateButton::setBaseTexture(TexturePtr texture) {
    // The body joins the children just once, at index 0, so that it lies beneath the others; later
    // calls change the same image.
    const bool isNew = !_base;
    _baseTexture = std::move(texture);
    _baseWidth = _baseTexture->width();
    _baseHeight = _baseTexture->height();
    setPicture(_base, _baseTexture);
    if (isNew) addChildAt(*_base, 0);
}

void PlateButton::setPicture(Owned<Image>& image, const TexturePtr& texture) {
    if (!image) image = make<Image>(texture);
    image->setTouchable(true);
    image->setTexture(texture);
    image->readjustSize();
    // The pivot follows the new texture's size, or a picture of another size would stand off
    // center.
    image->setPivot(texture->width() / 2, texture->height() / 2);
    DisplayObjectUtil::moveToPixel(*image, 0, 0);
}

void PlateButton::setContentSize(double width, double height) {
    _contentWidth = width;
    _contentHeight = height;
}
