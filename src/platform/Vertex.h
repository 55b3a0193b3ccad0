#pragma once

#include <array>
#include <cstdint>

#include "platform/DrawState.h"

// What the GPU gets of each corner.
struct Vertex {
    float x, y;              // in pixels of the target
    float u, v;              // 0 to 1 across the picture
    std::uint32_t colour;    // 0xAABBGGRR, multiplied by alpha
    std::uint8_t slot;       // which of the bound pictures; the painter knows
    std::uint8_t isAdding;   // 255 where the result adds light instead of covering
    std::uint16_t unused;
};

// Four corners: top left, top right, bottom left, bottom right.
using Quad = std::array<Vertex, 4>;

// Tint 0xRRGGBB with opacity 0 to 1, as a vertex carries it.
std::uint32_t vertexColour(std::uint32_t tint, double alpha);

// A part of a picture (`from`, 0 to 1) on a place in the object's own coordinates.
void placeQuad(Quad& quad, const Matrix& matrix, const Rectangle& place, const Rectangle& from, std::uint32_t colour);
