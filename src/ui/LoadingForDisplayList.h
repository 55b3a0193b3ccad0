#pragma once

#include "platform/drawing/ColorQuad.h"
#include "platform/drawing/Sprite.h"

// A dark cover over everything but the system's dialogs, while a service of the phone is waited for. There is one.
class LoadingForDisplayList : public Sprite {
public:
    LoadingForDisplayList();

    static void show();
    static void hide();

private:
    void fit();

    static inline Owned<LoadingForDisplayList> _shown;
    ColorQuad _black{1, 1, 0x000000};
};
