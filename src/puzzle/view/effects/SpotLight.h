#pragma once

#include "platform/drawing/Sprite.h"
#include "platform/drawing/Texture.h"

// A ray of light that turns about its tip, narrows away and leaves its container.
class SpotLight : public Sprite {
public:
    // The scale lengthens it; a negative speed turns it the other way.
    explicit SpotLight(Point place = {}, double angle = 0, double scale = 1, double speed = 1);

    // The picture runs along the ray.
    void makeLine(const Texture& texture, double alpha = 1, double w = 5, double h = 5, double heightScale = 5);
    TweenPtr rotateLight(double duration = 1, bool execute = true);

    // What turns by this much in every frame shines at speed 1.
    static constexpr double TURN = 0.006;

private:
    double _speed;
    TweenPtr _rotateTween;
};
