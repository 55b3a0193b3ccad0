#pragma once

#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"

// Shows how far the player has got. It stands on its tip.
class MapPlayerIcon : public Sprite {
public:
    MapPlayerIcon();

private:
    Owned<Image> _frame;
};
