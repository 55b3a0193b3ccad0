#pragma once

#include "platform/drawing/Shape.h"
#include "platform/drawing/Sprite.h"

struct AlertDialog;

// A dialog as it is seen, above everything. All touches go to it.
class AlertView : public Sprite {
public:
    static constexpr const char* FONT = "DF_FUTOMARUGOTHIC";

    explicit AlertView(const AlertDialog& dialog);

private:
    double addTitle(std::string_view title);
    double addMessage(std::string_view text, double y);
    double addButtons(const AlertDialog& dialog, double y);
    void drawPanel(double height, bool hasTitle);
    void fit();

    Shape _cover;
    Shape _panel;
    Shape _plate;  // around the title
    Sprite _content;
};
