/*
 * Ties the touch hooks to one balloon effect and to the alpha, around a centred picture.
 */
#pragma once

#include "ui/BalloonEffect.h"
#include "ui/CenteredImageButton.h"

// Swells while it is touched and fades while it can't be.
class ImageBalloonButton : public CenteredImageButton {
public:
    explicit ImageBalloonButton(TexturePtr texture = nullptr) : CenteredImageButton(std::move(texture)) { center(); }

protected:
    // The effect works on this button, so it has to end before the button is taken apart.
    void _implDispose() override { _balloon.stop(); }
    void _implTouchEffect(bool isTouched, bool useTransition = true) override {
        _balloon.run(*this, isTouched, useTransition);
    }
    void _implTouchableEffect(bool isTouchable, bool /*useTransition*/ = true) override {
        setAlpha(isTouchable ? 1 : 0.3);
    }

    BalloonEffect _balloon;
};
