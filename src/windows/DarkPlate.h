#pragma once

#include "platform/drawing/Image.h"
#include "ui/BaseWindow.h"

// A second veil over all that lies behind a window: the map sinks into the night, with a warm glow around a prize. It begins
// unseen.
class DarkPlate : public Image {
public:
    explicit DarkPlate(BaseWindow& window);

    void show() { fade(1); }
    void hide() { fade(0); }

private:
    void fade(double alpha) { tween::to(*this, {tween::alpha(alpha)}, 0.2)->play(); }
};
