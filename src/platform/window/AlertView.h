#pragma once

#include "platform/drawing/Shape.h"
#include "platform/drawing/Sprite.h"

struct AlertDialog;

// A dialog as it is seen, above everything. All touches go to it.
class AlertView : public Sprite {
public:
    static constexpr const char* FONT = "DF_FUTOMARUGOTHIC";
    static constexpr double CORNERS = 24;
    static constexpr unsigned ANSWER_COLOR = 0x1A6FD6;

    explicit AlertView(const AlertDialog& dialog);

private:
    double addText(std::string_view text, double size, unsigned color, double y);
    double addButtons(const AlertDialog& dialog, double y);
    void fit();

    Shape _cover;
    Shape _panel;
    Sprite _content;
};
