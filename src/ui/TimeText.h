#pragma once

#include <array>

#include "platform/drawing/Sprite.h"
#include "platform/drawing/TextField.h"

// A time in hundredths of a second, whose digits roll until they settle one after another.
class TimeText : public Sprite {
public:
    TimeText();

    TweenPtr startMotion(int value, double sec = 1, double lag = 0.5, bool execute = true);
    void dispose() override;

private:
    std::array<TextField*, 5> _digits;  // the first one only from 100 seconds on
    TweenPtr _rolling;
};
