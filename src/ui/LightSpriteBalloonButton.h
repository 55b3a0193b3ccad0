#pragma once

#include "ui/BalloonEffect.h"
#include "ui/LightSpriteButton.h"

// Swells while it is touched and fades while it can't be.
class LightSpriteBalloonButton : public LightSpriteButton {
public:
    LightSpriteBalloonButton() : _tweenTarget(*this) {}

    // Initialises it too. A listener for `ButtonEvent::TAP` is added by the caller.
    void simpleSetup(double x = 0, double y = 0, Sprite* container = nullptr, bool touchable = true,
                     std::string_view tapSoundId = {});

    // What swells; the button itself unless something in it is set.
    void setTweenTarget(DisplayObject& target) { _tweenTarget = target; }

protected:
    void _implDispose() override { _balloon.stop(); }
    void _implTouchEffect(bool isTouched, bool useTransition = true) override;
    void _implTouchableEffect(bool isTouchable, bool useTransition = true) override;

private:
    Ref<DisplayObject> _tweenTarget;
    BalloonEffect _balloon;
};
