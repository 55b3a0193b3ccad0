#pragma once

#include "platform/drawing/Sprite.h"

// Nothing but white while a scene is made ready, and a word about it when that takes long.
class WhiteScreen : public Sprite {
public:
    WhiteScreen();
};
