/*
 * Keeps the pivot of an image button in the middle of its texture, and refits it only when the
 * texture's size changes.
 */
#include "ui/CentredImageButton.h"

void CentredImageButton::setTexture(TexturePtr texture) {
    ImageButton::setTexture(std::move(texture));
    if (this->texture()->width() != _textureWidth || this->texture()->height() != _textureHeight) {
        centre();
    }
}

void CentredImageButton::centre() {
    readjustSize();
    _textureWidth = texture()->width();
    _textureHeight = texture()->height();
    setPivot(_textureWidth / 2, _textureHeight / 2);
}
