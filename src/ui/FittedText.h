#pragma once

#include "platform/drawing/TextField.h"

// A text whose box fits it in every direction for which no size is given, and may keep its middle in place.
class FittedText : public TextField {
public:
    void setText(std::string_view text) override;
    void setLineSpacing(double lines);
    void shrinkTo(double width);  // when it is wider

protected:
    FittedText(std::string_view text, double width, double height, bool pivotToCenter, std::string_view font,
               double size, unsigned color);

private:
    void center();

    bool _pivotToCenter;
};
