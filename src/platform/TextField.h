#pragma once

#include <string>
#include <string_view>

#include "platform/DisplayObject.h"

enum class HAlign { LEFT, CENTER, RIGHT };
enum class VAlign { TOP, CENTER, BOTTOM };

// A text in a box. The font is a registered bitmap font, or the vector font by its family name.
class TextField : public DisplayObject {
public:
    static constexpr double OWN_SIZE = -1;  // that of a bitmap font

    TextField(double width, double height, std::string_view text, std::string_view font, double size = OWN_SIZE,
              unsigned color = 0xFFFFFF);

    const std::string& text() const;
    virtual void setText(std::string_view text);
    void setFont(std::string_view font);
    void setFontSize(double size);
    void setColor(unsigned color);  // white leaves a bitmap font its own colours
    void setHAlign(HAlign align);
    void setVAlign(VAlign align);

    // Along these the box takes the measure of the text, within the call that changes it.
    void setAutoSize(bool width, bool height);
    double textWidth() const;

    Rectangle naturalBounds() const override;
    void draw(Painter& painter) override;
};
