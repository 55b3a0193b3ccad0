#pragma once

#include "platform/drawing/Image.h"
#include "platform/drawing/QuadMesh.h"

// Many copies of pictures that are put down anew in every frame: cheaper than an object for each.
class QuadBatch : public DisplayObject {
public:
    void clear();
    void add(const Image& image);  // as it stands now: its place, scale, turn, color and opacity

protected:
    Rectangle contentBounds(const Matrix& to) const override { return to.box(_box); }
    void place(const DrawState& state) override { _mesh.place(state); }
    void draw(Painter& painter) override { _mesh.draw(painter); }

private:
    QuadMesh _mesh;
    Rectangle _box;
};
