#pragma once

#include "puzzle/view/pieces/ImageResource.h"

// A streak of wind that blows again and again from about the same place until it is stopped.
class WindEffect : public ImageResource {
public:
    explicit WindEffect(TexturePtr texture);

    void fire(Point from, Point way = {100, 100}, double delay = 0);
    void stopMotion();

private:
    TweenPtr _blowing;
};
