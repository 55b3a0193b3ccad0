#pragma once

#include <vector>

#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"

// A burst of small stars that fall out of the screen. The layer in which it is shown keeps it until then.
class RateStarEffect : public Sprite {
public:
    static void run(Sprite& layer, Point place);

    RateStarEffect();

private:
    struct Particle {
        Owned<Image> image;
        double vx = 0, vy = 0, spin = 0, targetScale = 1;
    };
    void onFrame();

    std::vector<Particle> _particles;
};
