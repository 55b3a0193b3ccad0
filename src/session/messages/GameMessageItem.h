#pragma once

#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"
#include "ui/EmbedFontText.h"

// One line of the goal window: an icon and a text.
class GameMessageItem : public Sprite {
public:
    enum class Kind { TURN, YEN, ROLL, CLEAR_CONDITION };

    explicit GameMessageItem(Kind kind);

    void readyGame();  // takes the text from the stage

private:
    Kind _kind;
    Image _icon;
    EmbedFontText _text{"", 0, 0, false, 27, 0x000000};
};
