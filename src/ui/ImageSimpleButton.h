#pragma once

#include "ui/CenteredImageButton.h"

// Dims while it is touched and fades while it can't be.
class ImageSimpleButton : public CenteredImageButton {
public:
    using CenteredImageButton::CenteredImageButton;

protected:
    void _implTouchEffect(bool isTouched, bool /*useTransition*/ = true) override { setAlpha(isTouched ? 0.8 : 1); }
    void _implTouchableEffect(bool isTouchable, bool /*useTransition*/ = true) override {
        setAlpha(isTouchable ? 1 : 0.3);
    }
};
