#pragma once

#include "platform/drawing/Shape.h"

// The face of a button or a title, for what is drawn before the pictures of the game are there.
struct GlossyPlate {
    static constexpr double LINE = 5;
    static constexpr unsigned OUTLINE = 0x4B2410;
    unsigned light, dark, side;  // of the face from top to foot, and of what is seen below it

    void drawFace(Shape& shape, const Rectangle& box, double corners, double line = LINE) const;
    void drawSide(Shape& shape, const Rectangle& box, double corners, double line = LINE) const;
};
