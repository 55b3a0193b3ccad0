#pragma once

#include "platform/drawing/GlossyPlate.h"
#include "platform/drawing/Sprite.h"
#include "platform/drawing/TextField.h"
#include "platform/window/TouchEvent.h"

// One answer of a dialog, green where it leads on. It counts where the finger is lifted, so that a press can still be taken
// back.
class AlertButton : public Sprite {
public:
    AlertButton(std::string_view label, int number, Rectangle box, bool leadsOn);

private:
    void onTouch(const TouchEvent& event);

    int _number;
    Rectangle _box;
    Shape _side;
    Sprite _top;  // goes down under the finger
    Shape _face;
};
