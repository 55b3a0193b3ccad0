/*
 * Draws the two layers of a glossy plate, a flat side and a shaded face with a pale strip of shine
 * across its upper part.
 */
#include "platform/drawing/GlossyPlate.h"

#include <algorithm>

void GlossyPlate::drawSide(Shape& shape, const Rectangle& box, double corners, double line) const {
    shape.setLine(line, OUTLINE);
    shape.setFill(side);
    shape.drawRoundRectangle(box, corners);
}

void GlossyPlate::drawFace(Shape& shape, const Rectangle& box, double corners, double line) const {
    shape.setLine(line, OUTLINE);
    shape.setShade({light}, {dark});
    shape.drawRoundRectangle(box, corners);
    // A box 60 high gets a strip of 4.2, while one 100 high stops at 6.
    const double shine = std::clamp(box.height * 0.07, 3.0, 6.0), inset = std::min(corners, box.height) / 2;
    shape.setNoLine();
    shape.setFill(0xFFFFFF, 0.65);
    shape.drawRoundRectangle({box.x + inset, box.y + box.height * 0.14, box.width - 2 * inset, shine}, shine);
}
