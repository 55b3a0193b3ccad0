#pragma once

#include "ui/CentredImageButton.h"

// Dims while it is touched and fades while it can't be.
class ImageSimpleButton : public CentredImageButton {
public:
    using CentredImageButton::CentredImageButton;

protected:
    void _implTouchEffect(bool isTouched, bool /*useTransition*/ = true) override { setAlpha(isTouched ? 0.8 : 1); }
    void _implTouchableEffect(bool isTouchable, bool /*useTransition*/ = true) override {
        setAlpha(isTouchable ? 1 : 0.3);
    }
};
