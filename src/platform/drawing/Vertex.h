#pragma once

#include <array>
#include <cstdint>

#include "platform/drawing/DrawState.h"

// What the GPU gets of each corner.
struct Vertex {
    float x, y;           // in pixels of the target
    float u, v;           // 0 to 1 across the picture
    std::uint32_t color;  // 0xAABBGGRR, multiplied by alpha
};

// Four corners: top left, top right, bottom left, bottom right.
using Quad = std::array<Vertex, 4>;

// Tint 0xRRGGBB with opacity 0 to 1, as a vertex carries it. What adds light covers nothing, so its alpha is 0.
std::uint32_t vertexColor(std::uint32_t tint, double alpha, BlendMode mode);

// A part of a picture, each from 0 to 1 across it.
struct PartOfPicture {
    float left = 0, top = 0, right = 0, bottom = 0;
};

// An upright part of a picture after all scaling and turning: less to keep and to read than its four corners.
struct PlacedPicture {
    // Four numbers in one piece each: processors wait where single ones are written and then read together.
    using Four = float __attribute__((vector_size(16)));
    Four cornerAndRight;  // x and y of the top left corner in pixels of the target, and the way from there to the right
    Four down;            // and to the bottom left corner
    PartOfPicture from;
    std::uint32_t color;

    PlacedPicture() = default;
    // The place is in the object's own coordinates.
    PlacedPicture(const Matrix& matrix, const Rectangle& place, const PartOfPicture& from, std::uint32_t color);

    void writeTo(Quad& quad) const {
        const auto& [left, top, right, bottom] = from;
        const float x = cornerAndRight[0], y = cornerAndRight[1], rightX = cornerAndRight[2],
                    rightY = cornerAndRight[3];
        const float downX = down[0], downY = down[1];
        quad[0] = {x, y, left, top, color};
        quad[1] = {x + rightX, y + rightY, right, top, color};
        quad[2] = {x + downX, y + downY, left, bottom, color};
        quad[3] = {x + rightX + downX, y + rightY + downY, right, bottom, color};
    }
};
