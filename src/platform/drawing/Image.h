#pragma once

#include "platform/drawing/DisplayObject.h"
#include "platform/drawing/Texture.h"
#include "platform/drawing/Vertex.h"

// One texture. It keeps its natural size when it gets a picture of another size, which is stretched to fit.
class Image : public DisplayObject {
public:
    explicit Image(TexturePtr texture = nullptr);

    const TexturePtr& texture() const { return _texture; }
    virtual void setTexture(TexturePtr texture);
    void readjustSize();  // takes the size of the picture; place, pivot and scale stay

    unsigned color() const { return _color; }  // 0xRRGGBB, multiplied with the picture
    void setColor(unsigned color);

protected:
    Rectangle contentBounds(const Matrix& to) const override { return to.box({0, 0, _naturalWidth, _naturalHeight}); }
    void place(const DrawState& state) override;
    void draw(Painter& painter) override;

private:
    Smoothing smoothingUnder(const Matrix& matrix, const Rectangle& shown) const;

    unsigned _color = 0xFFFFFF;
    PlacedPicture _placed{};

    TexturePtr _texture;
    double _naturalWidth = 0, _naturalHeight = 0;
};
