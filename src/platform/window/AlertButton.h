#pragma once

#include "platform/drawing/Shape.h"
#include "platform/drawing/Sprite.h"
#include "platform/drawing/TextField.h"
#include "platform/window/TouchEvent.h"

// One answer of a dialog. It counts where the finger is lifted, so that a press can still be taken back.
class AlertButton : public Sprite {
public:
    AlertButton(std::string_view label, int number, Rectangle box);

private:
    void onTouch(const TouchEvent& event);

    int _number;
    Shape _face;
    TextField _label;
};
