#pragma once

#include <array>
#include <vector>

#include "platform/drawing/Painter.h"
#include "platform/drawing/Texture.h"

// Several quads in the coordinates of the object that shows them. It has to be placed again after each change.
class QuadMesh {
public:
    struct Part {
        std::array<Point, 4> corners;  // top left, top right, bottom left, bottom right
        std::array<Point, 4> from;     // 0 to 1 across the picture
        std::array<double, 4> alphas = {1, 1, 1, 1};
        std::array<unsigned, 4> colors = {0xFFFFFF, 0xFFFFFF, 0xFFFFFF, 0xFFFFFF};
        std::shared_ptr<const TextureStorage> storage;
    };

    void clear();
    void add(Part part);
    // A texture on the place that its whole, untrimmed size takes.
    void add(const Texture& texture, const Rectangle& place, unsigned color = 0xFFFFFF, double alpha = 1);
    void transformLast(const Matrix& matrix);  // moves, turns and scales the part that was added last

    bool isEmpty() const { return _parts.empty(); }
    void place(const DrawState& state);
    void draw(Painter& painter, bool isSmooth = true) const;

private:
    std::vector<Part> _parts;
    std::vector<Quad> _quads;
    const DrawStyle* _style = nullptr;
};
