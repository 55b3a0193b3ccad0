/*
 * Shows one of two textures for the state of the box and lets a confirmed event set that state.
 */
#include "ui/CheckBox.h"

namespace {

constexpr double MARGIN = 20;  // that can be touched around the picture

}  // namespace

CheckBox::CheckBox(bool isSelected, std::string_view offTextureName, std::string_view onTextureName)
    : _off(TextureManager::instance().getTexture(offTextureName)),
      _on(TextureManager::instance().getTexture(onTextureName)) {
    setSelected(isSelected, false);
    initialize();
    // Needs the texture's size, so it follows the setup above: a picture of 40 by 40 gives an area
    // from -20 to 60 each way.
    setHitArea(Rectangle{-MARGIN, -MARGIN, textureWidth() + 2 * MARGIN, textureHeight() + 2 * MARGIN});
    tapSoundId = "effect_submit_0";
}

void CheckBox::_implSelectEffect(bool isSelected, bool) {
    setTexture(isSelected ? _on : _off);
}

void CheckBoxEvent::pass() const {
    if (auto* box = dynamic_cast<CheckBox*>(target())) box->setSelected(isSelected);
}
