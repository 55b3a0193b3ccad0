#pragma once

#include <string_view>

#include "platform/drawing/Image.h"
#include "ui/LightSpriteBalloonButton.h"

// A button whose body is a picture, with something on it. All of it stands around the origin, on whole pixels.
class PlateButton : public LightSpriteBalloonButton {
public:
    const TexturePtr& baseTexture() const { return _baseTexture; }
    virtual void setBaseTexture(TexturePtr texture);

    // Of the body, or of what is on it while there is no body.
    double textureWidth() const { return _baseTexture ? _baseWidth : _contentWidth; }
    double textureHeight() const { return _baseTexture ? _baseHeight : _contentHeight; }

protected:
    explicit PlateButton(std::string_view baseTextureName);

    static void setPicture(Owned<Image>& image, const TexturePtr& texture);  // centered, and of the picture's size
    void setContentSize(double width, double height);

    Owned<Image> _base;

private:
    TexturePtr _baseTexture;
    double _baseWidth = 0, _baseHeight = 0, _contentWidth = 0, _contentHeight = 0;
};
