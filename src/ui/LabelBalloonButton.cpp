/*
 * Lays a caption picture and any number of icons over a plate. Positions are given from the
 * plate's left or upper left edge and turned into coordinates whose origin is the plate's middle.
 */
#include "ui/LabelBalloonButton.h"

#include <cmath>

#include "media/TextureManager.h"

LabelBalloonButton::LabelBalloonButton(std::string_view baseTextureName, std::string_view labelTextureName)
    : PlateButton(baseTextureName) {
    if (!labelTextureName.empty()) setLabelTexture(TextureManager::instance().getTexture(labelTextureName));
}

void LabelBalloonButton::setLabelTexture(const TexturePtr& texture) {
    // Read before setPicture() fills _label; a later texture changes the picture without adding
    // the child again.
    const bool isNew = !_label;
    setPicture(_label, texture);
    setContentSize(texture->width(), texture->height());
    if (isNew) addChild(*_label);
}

void LabelBalloonButton::setLabelToLeft(double leftPosition) {
    // Needs a label, so a texture must have been set before.
    _label->setPivotX(0);
    _label->setX(std::round(leftPosition - textureWidth() / 2));
}

void LabelBalloonButton::addIcon(const TexturePtr& texture, double x, double y, bool animation) {
    if (!texture) return;
    Image& icon = *_icons.emplace_back(make<Image>(texture));
    icon.setTouchable(false);
    // On a plate 200 by 60, the place 10, 5 becomes -90, -25.
    icon.moveTo(std::trunc(x - textureWidth() / 2), std::trunc(y - textureHeight() / 2));
    addChild(icon);
    if (!animation) return;
    const TweenPtr blink =
        tween::serial({tween::to(icon, {tween::alpha(0.1)}, 0.5), tween::to(icon, {tween::alpha(1)}, 0.5)});
    tween::repeat(0, blink)->play();
}
