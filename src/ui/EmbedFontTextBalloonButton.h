#pragma once

#include "ui/EmbedFontText.h"
#include "ui/PlateButton.h"

// A plate with a caption in the vector font, in a box as large as the plate.
class EmbedFontTextBalloonButton : public PlateButton {
public:
    EmbedFontTextBalloonButton(std::string_view baseTextureName, std::string_view text);

    void setText(std::string_view text);
    void setTextColor(unsigned color) { _caption.setColor(color); }
    void setBaseScale(double scale);  // at rest; the touch swells it from there

protected:
    void _implTouchEffect(bool isTouched, bool useTransition = true) override;

private:
    EmbedFontText _caption;
    BalloonEffect _balloon;
    double _baseScale = 1;
};
