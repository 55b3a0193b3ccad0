#pragma once

#include "ui/ButtonEvent.h"
#include "ui/LightView.h"

// A small view made of other display objects. It reports a change of its selection.
class LightSprite : public LightView<Sprite> {
public:
    explicit LightSprite(bool autoHideWithInit = true) : LightView(autoHideWithInit) {}

protected:
    void reportChange() override { dispatchEvent(ButtonEvent(ButtonEvent::CHANGE)); }
};
