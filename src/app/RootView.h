#pragma once

#include "platform/drawing/Sprite.h"

// The root of everything that is seen: the layout of 640 × 960 units, as large as the stage allows and centred in it.
class RootView : public Sprite {
public:
    RootView();

    Sprite& content() { return _content; }

private:
    void fit();

    Sprite _content;
};
