/*
 * Builds a glow from thirty faint copies of the text, set in three circles around it and tinted by
 * one filter on their common parent. The copies hold the same string as the text, so a change has
 * to go through setText to reach them too.
 */
#include "platform/drawing/GlowingText.h"

#include <cmath>
#include <numbers>

GlowingText::GlowingText(double width, double height, std::string_view text, std::string_view font, double size,
                         unsigned glow, double blur) {
    // Copies in the color of the light, in rings that grow fainter outwards.
    _light.setFilter(ColorMatrixFilter::flat(glow));
    addChild(_light);
    constexpr int RINGS = 3, COPIES = 10;
    for (int ring = RINGS; ring > 0; --ring) {
        // With a blur of 4, ring 3 has radius 4 and alpha 0.27, ring 1 radius 1.33 and alpha 0.8.
        const double radius = blur * ring / RINGS;
        for (int i = 0; i < COPIES; ++i) {
            // Half a step per ring turns rings 1 and 3 by 18 and 54 degrees, so their copies stand
            // at angles between those of ring 2.
            const double angle = 2 * std::numbers::pi * (i + ring / 2.0) / COPIES;
            auto& copy = _light.create<TextField>(width, height, text, font, size);
            copy.moveTo(radius * std::cos(angle), radius * std::sin(angle));
            copy.setAlpha(0.8 / ring);
            _copies.push_back(&copy);
        }
    }
    _text = &create<TextField>(width, height, text, font, size);
}

void GlowingText::setText(std::string_view text) {
    _text->setText(text);
    for (TextField* copy : _copies) copy->setText(text);
}
