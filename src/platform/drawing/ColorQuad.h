#pragma once

#include <array>

#include "platform/drawing/DisplayObject.h"
#include "platform/drawing/Texture.h"
#include "platform/drawing/Vertex.h"

// A rectangle with a color of its own in each corner, and a smooth way between them.
class ColorQuad : public DisplayObject {
public:
    enum Corner { TOP_LEFT, TOP_RIGHT, BOTTOM_LEFT, BOTTOM_RIGHT };

    ColorQuad(double width, double height, unsigned color = 0xFFFFFF);

    void setColor(Corner corner, unsigned color);

protected:
    Rectangle contentBounds(const Matrix& to) const override { return to.box({0, 0, _width, _height}); }
    void place(const DrawState& state) override;
    void draw(Painter& painter) override;

private:
    double _width;
    double _height;
    std::array<unsigned, 4> _colors;
    TexturePtr _white;
    Quad _quad{};
    const DrawStyle* _style = nullptr;
};
