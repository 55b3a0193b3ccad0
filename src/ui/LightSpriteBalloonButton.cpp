/*
 * Sets a button up in one call and passes touches to the balloon effect, which swells the chosen
 * target rather than always the whole button.
 */
#include "ui/LightSpriteBalloonButton.h"

void LightSpriteBalloonButton::simpleSetup(double x, double y, Sprite* container, bool touchable,
                                           std::string_view tapSound) {
    initialize();
    moveTo(x, y);
    setTouchable(touchable);
    tapSoundId = tapSound;
    // Without a container the caller has to add the button to a parent.
    if (container) container->addChild(*this);
}

void LightSpriteBalloonButton::_implTouchEffect(bool isTouched, bool useTransition) {
    if (_tweenTarget) _balloon.run(*_tweenTarget, isTouched, useTransition);
}

void LightSpriteBalloonButton::_implTouchableEffect(bool isTouchable, bool /*useTransition*/) {
    setAlpha(isTouchable ? 1 : 0.3);
}
