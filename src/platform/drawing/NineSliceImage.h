#pragma once

#include "platform/drawing/DisplayObject.h"
#include "platform/drawing/QuadMesh.h"

// A frame from one texture: the corners keep their size, the edges stretch one way, the center both.
class NineSliceImage : public DisplayObject {
public:
    NineSliceImage(TexturePtr texture, Rectangle center);

    // The size of the frame, not a scale of it.
    void setSize(double width, double height);

protected:
    Rectangle contentBounds(const Matrix& to) const override { return to.box({0, 0, _width, _height}); }
    void place(const DrawState& state) override { _mesh.place(state); }
    void draw(Painter& painter) override { _mesh.draw(painter); }

private:
    void build();

    TexturePtr _texture;
    Rectangle _center;
    double _width;
    double _height;
    QuadMesh _mesh;
};
