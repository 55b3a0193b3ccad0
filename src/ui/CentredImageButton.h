#pragma once

#include "ui/ImageButton.h"

// Keeps its pivot in the middle of its picture.
class CentredImageButton : public ImageButton {
public:
    using ImageButton::ImageButton;

    void setTexture(TexturePtr texture) override;
    double textureWidth() const { return _textureWidth; }
    double textureHeight() const { return _textureHeight; }

protected:
    void centre();

private:
    double _textureWidth = 0, _textureHeight = 0;
};
