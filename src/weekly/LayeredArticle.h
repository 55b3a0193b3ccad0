#pragma once

#include <array>
#include <vector>

#include "ui/ScrollListArticle.h"

// A row of a long list whose parts can lie in the list itself, one kind over the other: pictures and texts of one kind
// are then drawn at once. They stay the row's own.
class LayeredArticle : public ScrollListArticle {
public:
    enum class Layer { BASE, ICON, STAR, TEXT, LEVEL, SCORE, NAME };

    // All rows, from the top down; their left edge stands at x.
    static void spread(const std::vector<LayeredArticle*>& rows, Sprite& list, double x);

protected:
    using ScrollListArticle::ScrollListArticle;

    template <class Part>
    Part& addPart(Layer layer, Owned<Part> part, double x, double y) {
        Part& reference = *part;
        reference.moveTo(x, y);
        reference.setTouchable(false);
        addChild(reference);
        _parts.push_back({layer, std::move(part)});
        return reference;
    }

private:
    struct Part {
        Layer layer;
        Owned<DisplayObject> object;
    };
    std::vector<Part> _parts;
};
