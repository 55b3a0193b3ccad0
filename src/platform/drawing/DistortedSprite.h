#pragma once

#include <optional>

#include "platform/drawing/RenderTexture.h"
#include "platform/drawing/Sprite.h"

// Shows its children as through hot air. Each point is taken from beside it, by the red of a map: none of it is half
// the strength to one side, all of it half to the other. The map lies in the sprite's own coordinates and may move in
// every frame; beyond it nothing is bent.
class DistortedSprite : public Sprite {
public:
    explicit DistortedSprite(TexturePtr map, Point strength = {80, 40}) : _map(std::move(map)), _strength(strength) {}

    void setMapPoint(Point point);

protected:
    void place(const DrawState& state) override;
    void draw(Painter& painter) override;

private:
    struct Pictures {
        RenderTexture plain, bent;
        Pictures(int width, int height) : plain(width, height), bent(width, height) {}
    };

    TexturePtr _map;
    Point _strength;
    Point _mapPoint;
    std::optional<Pictures> _pictures;
    DrawState _shown;
    bool _isInside = false;  // while its children are drawn into the plain picture
};
