#include "VisibleParts.h"

void eachVisiblePart(Sprite& whole, const std::function<void(DisplayObject&)>& see) {
    for (int i = 0; i < whole.childCount(); ++i) {
        DisplayObject& child = whole.childAt(i);
        if (!child.isVisible() || child.alpha() == 0) continue;
        see(child);
        if (auto* sprite = dynamic_cast<Sprite*>(&child)) eachVisiblePart(*sprite, see);
    }
}
