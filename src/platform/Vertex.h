#pragma once

#include <array>
#include <cstdint>

#include "platform/DrawState.h"

// What the GPU gets of each corner.
struct Vertex {
    float x, y;            // in pixels of the target
    float u, v;            // 0 to 1 across the picture
    std::uint32_t colour;  // 0xAABBGGRR, multiplied by alpha
    std::uint32_t slot;    // which of the bound pictures; the painter chooses
};

// Four corners: top left, top right, bottom left, bottom right.
using Quad = std::array<Vertex, 4>;

// Tint 0xRRGGBB with opacity 0 to 1, as a vertex carries it. What adds light covers nothing, so its alpha is 0.
std::uint32_t vertexColour(std::uint32_t tint, double alpha, BlendMode mode);

// An upright part of a picture after all scaling and turning: less to keep and to read than its four corners.
struct PlacedPicture {
    float x, y;            // of the top left corner, in pixels of the target
    float rightX, rightY;  // from there to the top right one
    float downX, downY;    // and to the bottom left one
    float left, top, right, bottom;  // 0 to 1 across the picture
    std::uint32_t colour;

    PlacedPicture() = default;
    // A part of a picture (`from`, 0 to 1) on a place in the object's own coordinates.
    PlacedPicture(const Matrix& matrix, const Rectangle& place, const Rectangle& from, std::uint32_t colour);

    void writeTo(Quad& quad) const {
        quad[0] = {x, y, left, top, colour, 0};
        quad[1] = {x + rightX, y + rightY, right, top, colour, 0};
        quad[2] = {x + downX, y + downY, left, bottom, colour, 0};
        quad[3] = {x + rightX + downX, y + rightY + downY, right, bottom, colour, 0};
    }
};
