#pragma once

#include "ui/ImageButton.h"

// Keeps its pivot in the middle of its picture.
class CenteredImageButton : public ImageButton {
public:
    using ImageButton::ImageButton;

    // Initialises it too. A listener for `ButtonEvent::TAP` is added by the caller.
    void simpleSetup(std::string_view textureName = {}, double x = 0, double y = 0, Sprite* container = nullptr,
                     bool touchable = true, std::string_view tapSoundId = {});

    void setTexture(TexturePtr texture) override;
    double textureWidth() const { return _textureWidth; }
    double textureHeight() const { return _textureHeight; }

protected:
    void center();

private:
    double _textureWidth = 0, _textureHeight = 0;
};
