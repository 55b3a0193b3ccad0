#pragma once

#include "platform/drawing/ColorMatrixFilter.h"
#include "platform/drawing/Sprite.h"
#include "platform/drawing/TextField.h"

// A text with light of one color around its letters, which fades over some units.
class GlowingText : public Sprite {
public:
    GlowingText(double width, double height, std::string_view text, std::string_view font,
                double size = TextField::OWN_SIZE, unsigned glow = 0xFFFFFF, double blur = 4);

    TextField& field() { return *_text; }
    Sprite& light() { return _light; }
    void setText(std::string_view text);

private:
    Sprite _light;
    std::vector<TextField*> _copies;
    TextField* _text;
};
