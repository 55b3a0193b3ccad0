#pragma once

#include "platform/drawing/Sprite.h"
#include "platform/drawing/Texture.h"

// A ray of light that turns about its tip, narrows away and leaves its container.
class SpotLight : public Sprite {
public:
    // The scale lengthens it; a negative speed turns it the other way.
    explicit SpotLight(Point place = {}, double angle = 0, double scale = 1, double speed = 1);

    static TexturePtr makeTexture(unsigned color);
    // A texture made above; it becomes so many times as wide.
    void makeLine(const Texture& texture, double alpha = 1, double width = 1);
    TweenPtr rotateLight(double duration = 1, bool execute = true);

    // Eight rays around a place.
    static void addRing(Sprite& ring, double firstAngle, double scale, double alpha, double width, unsigned color);

    // What turns by this much in every frame shines at speed 1.
    static constexpr double TURN = 0.006;
    static constexpr unsigned YELLOW = 0xFEE814;
    static constexpr unsigned GOLD = 0xFFC83C;  // over the honey-colored board, where yellow can't be seen

private:
    double _speed;
    TweenPtr _rotateTween;
};
