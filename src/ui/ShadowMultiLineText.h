#pragma once

#include "platform/drawing/GlossyPlate.h"
#include "ui/EmbedFontMultiLineText.h"

// Lines that stand out from any ground: each letter shines from its top to its foot, within a dark rim that is thicker below.
class ShadowMultiLineText : public EmbedFontMultiLineText {
public:
    struct Shine {
        unsigned top, foot;
    };
    static constexpr Shine GOLD{0xFFFCE0, 0xFFC21F}, CREAM{0xFFFFFF, 0xFFF0C8};

    ShadowMultiLineText(const std::vector<std::string>& texts, double fontSize, double width, Shine shine,
                        double lineHeight = 1.2)
        : EmbedFontMultiLineText(texts, width, lineHeight, fontSize) {
        for (TextField* line : _lines) {
            line->setColors(shine.top, shine.foot);
            line->setRim(1.5 + fontSize / 24, GlossyPlate::OUTLINE);
        }
    }
};
