/*
 * Lets a row fly up to its fixed place with a random tilt and fall away again. Both ways build a
 * tween and hand it to play, which stops the one before, so showing and hiding never pull at the
 * row together.
 */
#include "ui/ScrollListArticle.h"

#include "devkit/MathUtil.h"

namespace {

constexpr double MOVE = 0.3, BELOW = 100;

double randomTilt() {
    return MathUtil::range(-MathUtil::PI_6, MathUtil::PI_6);
}

double seconds(bool useTransition) {
    return useTransition ? MOVE : 0;
}

}  // namespace

void ScrollListArticle::showLater(double delay) {
    _delay = delay;
    show(true);
    // _implShow reads the delay while building its tween. Back at zero, it doesn't hold up a later
    // plain show.
    _delay = 0;
}

void ScrollListArticle::_implShow(bool useTransition) {
    const auto appear = [this] {
        setVisible(true);
        setTouchable(true);
        // With fixedY 120 and maskHeight 400 the row rises from 520; when hidden it sinks to 620.
        setY(fixedY + maskHeight);
        setRotation(randomTilt());
    };
    const TweenPtr rise =
        tween::to(*this, {tween::y(fixedY), tween::rotation(0)}, seconds(useTransition), easing::quartOut);
    play(tween::delay(_delay, tween::serial({tween::call(*this, appear), rise})));
}

void ScrollListArticle::_implHide(bool useTransition) {
    // Touches end at once, but the row stays visible until its fall is over.
    setTouchable(false);
    const double below = fixedY + maskHeight + BELOW;
    const TweenPtr fall =
        tween::to(*this, {tween::y(below), tween::rotation(randomTilt())}, seconds(useTransition), easing::quartOut);
    play(tween::serial({fall, tween::call(*this, [this] { setVisible(false); })}));
}

void ScrollListArticle::_implDispose() {
    if (_motion) _motion->stop();
}

void ScrollListArticle::play(TweenPtr motion) {
    if (_motion) _motion->stop();
    _motion = std::move(motion);
    _motion->play();
}
