/*
 * Walks the tree of parts in the order they are drawn, and finds places on the stage by it. A part
 * that is hidden or has an alpha of 0 is left out with all that it holds, so the searches find
 * only what is shown.
 */
#include "VisibleParts.h"

#include <stdexcept>
#include <string>

#include "media/TextureManager.h"

void eachVisiblePart(Sprite& whole, const std::function<void(DisplayObject&)>& see) {
    for (int i = 0; i < whole.childCount(); ++i) {
        DisplayObject& child = whole.childAt(i);
        if (!child.isVisible() || child.alpha() == 0) continue;
        see(child);
        if (auto* sprite = dynamic_cast<Sprite*>(&child)) eachVisiblePart(*sprite, see);
    }
}

Point middleOf(DisplayObject& part) {
    const Rectangle box = part.boundsIn(part.top());
    return {box.x + box.width / 2, box.y + box.height / 2};
}

Point placeOf(Sprite& whole, const TexturePtr& picture) {
    Image* found = nullptr;
    eachVisiblePart(whole, [&](DisplayObject& part) {
        auto* const image = dynamic_cast<Image*>(&part);
        // The last match wins, so of several copies the topmost gives the place.
        if (image && image->texture() == picture) found = image;
    });
    if (!found) throw std::runtime_error("a picture can't be seen");
    return middleOf(*found);
}

Point placeOf(Sprite& whole, std::string_view picture) {
    try {
        // Inside the `try`, so a runtime_error from the lookup also ends in the message with the
        // name.
        return placeOf(whole, TextureManager::instance().getTexture(picture));
    } catch (const std::runtime_error&) {
        throw std::runtime_error(std::string(picture) + " can't be seen");
    }
}
