#pragma once

#include "ui/ImageBalloonButton.h"

// A button in the header of a play. It stays bright when it is locked, since that happens in every turn.
class PuzzleHeaderBtn : public ImageBalloonButton {
public:
    void setBaseScale(double scale) {
        _baseScale = scale;
        setScale(scale);
    }

protected:
    void _implTouchEffect(bool isTouched, bool useTransition = true) override {
        _balloon.run(*this, isTouched, useTransition, _baseScale);
    }
    void _implTouchableEffect(bool /*isTouchable*/, bool /*useTransition*/ = true) override {}

private:
    double _baseScale = 1;
};
