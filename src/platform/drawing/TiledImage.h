#pragma once

#include "platform/drawing/DisplayObject.h"
#include "platform/drawing/QuadMesh.h"

// Repeats a texture over a given size, also when it is a region of an atlas.
class TiledImage : public DisplayObject {
public:
    TiledImage(const TexturePtr& texture, double width, double height);

protected:
    Rectangle contentBounds(const Matrix& to) const override { return to.box({0, 0, _width, _height}); }
    void place(const DrawState& state) override { _mesh.place(state); }
    void draw(Painter& painter) override { _mesh.draw(painter, false); }

private:
    double _width;
    double _height;
    QuadMesh _mesh;
};
