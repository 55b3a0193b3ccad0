/*
 * Shows one life as a picture that switches between two textures at once: the flags for a
 * transition are ignored.
 */
#pragma once

#include "ui/LightImage.h"

// A heart, empty or full. Its place is that of its middle.
class LifeIcon : public LightImage {
public:
    LifeIcon(std::string_view textureNameOff, std::string_view textureNameOn)
        : LightImage(TextureManager::instance().getTexture(textureNameOff)), _off(texture()),
          _on(TextureManager::instance().getTexture(textureNameOn)) {
        // The middle is taken from the empty heart and isn't worked out again when the texture is
        // swapped.
        setPivot(_off->width() / 2, _off->height() / 2);
        initialize();
    }

protected:
    void _implShow(bool) override { setVisible(true); }
    void _implHide(bool) override { setVisible(false); }
    void _implSelectEffect(bool isSelected, bool = true) override { setTexture(isSelected ? _on : _off); }

private:
    TexturePtr _off, _on;
};
