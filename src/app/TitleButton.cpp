/*
 * Moves a title button with one tween at a time: showing, touching and letting go each hand a new
 * motion to move(), which stops the old one first, so that two don't pull at the same scale. A
 * touch swells the button to 1.25, and settle() brings it back to 1. Where isBreathing is set,
 * breathe() takes over once settling is complete.
 */
#include "app/TitleButton.h"

#include "devkit/MathUtil.h"

void TitleButton::_implShow(bool useTransition) {
    setVisible(true);
    setScale(0);
    setRotation(MathUtil::toRadian(MathUtil::PI2));  // a little askew
    settle(useTransition ? 1.5 : 0, useTransition ? delay : 0);
}

void TitleButton::_implHide(bool) {
    stop();
    setVisible(false);
}

void TitleButton::_implTouchEffect(bool isTouched, bool useTransition) {
    const double seconds = useTransition ? 0.5 : 0;
    if (!isTouched) return settle(seconds);
    move(tween::to(*this, {tween::rotation(0), tween::scale(1.25)}, seconds, easing::elasticOut));
}

void TitleButton::settle(double seconds, double delay) {
    const TweenPtr rest = tween::to(*this, {tween::rotation(0), tween::scale(1)}, seconds, easing::elasticOut);
    move(tween::delay(delay, rest)->onComplete(*this, [this] {
        if (isBreathing) breathe();
    }));
}

void TitleButton::breathe() {
    // One round takes 0.5 + 0.2 + 1 + 1.2 + 0.5 = 3.4 seconds and ends at scale 1, where settle()
    // left it, so the next round joins without a jump.
    const TweenPtr breath =
        tween::serial({tween::wait(0.5), tween::to(*this, {tween::scale(0.9)}, 0.2, easing::sineOut),
                       tween::to(*this, {tween::scale(1.1)}, 1, easing::elasticOut),
                       tween::to(*this, {tween::scale(1)}, 1.2, easing::sineOut), tween::wait(0.5)});
    move(tween::repeat(0, breath));
}

void TitleButton::move(TweenPtr motion) {
    stop();
    _motion = std::move(motion);
    _motion->play();
}

void TitleButton::stop() {
    if (_motion) _motion->stop();
}
