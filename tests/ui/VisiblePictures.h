/*
 * Searches a part of the screen, through nested sprites, for an image with the given texture.
 */
#pragma once

#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"

// Whether a part of the screen shows the picture.
inline bool isSeenIn(const Sprite& part, const TexturePtr& texture) {
    for (int i = 0; i < part.childCount(); ++i) {
        const DisplayObject& child = part.childAt(i);
        // A hidden child rules out what lies inside it; the part's own visibility is not asked.
        if (!child.isVisible()) continue;
        const auto* image = dynamic_cast<const Image*>(&child);
        const auto* sprite = dynamic_cast<const Sprite*>(&child);
        if ((image && image->texture() == texture) || (sprite && isSeenIn(*sprite, texture))) return true;
    }
    return false;
}
