#pragma once

#include "platform/drawing/Shape.h"
#include "platform/drawing/Sprite.h"

struct AlertDialog;

// A dialog as it is seen, above everything. All touches go to it.
class AlertView : public Sprite {
public:
    static constexpr const char* FONT = "DF_FUTOMARUGOTHIC";
    static constexpr double LINE = 5;
    static constexpr unsigned LINE_COLOR = 0x4B2410;

    explicit AlertView(const AlertDialog& dialog);

private:
    double addText(std::string_view text, double size, unsigned color, double y);
    double addButtons(const AlertDialog& dialog, double y);
    void drawPanel(double height);
    void fit();

    Shape _cover;
    Shape _panel;
    Sprite _content;
};
