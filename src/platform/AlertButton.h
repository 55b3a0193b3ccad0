#pragma once

#include "platform/Shape.h"
#include "platform/Sprite.h"
#include "platform/TextField.h"
#include "platform/TouchEvent.h"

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
