#pragma once

#include <string>

#include "platform/drawing/Sprite.h"
#include "platform/drawing/TextField.h"

// What can be read in a part of the screen, from the bottom up and with blanks between.
inline std::string visibleTexts(const Sprite& part) {
    std::string texts;
    const auto add = [&](const std::string& text) {
        if (!text.empty()) texts += (texts.empty() ? "" : " ") + text;
    };
    for (int i = 0; i < part.childCount(); ++i) {
        const DisplayObject& child = part.childAt(i);
        if (!child.isVisible()) continue;
        if (const auto* field = dynamic_cast<const TextField*>(&child)) add(field->text());
        if (const auto* sprite = dynamic_cast<const Sprite*>(&child)) add(visibleTexts(*sprite));
    }
    return texts;
}
