/*
 * Covers the game while something is fetched, with a count of open waits deciding when the cover
 * comes and goes. `begin` and `end` of a `Wait` change that count, and only its steps from 0 to 1
 * and from 1 to 0 reach `appear` and `disappear`. A fade-out ends in `vanish`, which resets the
 * darkness, the delayed call and `_isLong`; a wait that begins before then continues the old one.
 */
#include "ui/Loading.h"

#include <cmath>

#include "data/Param.h"
#include "media/texts/SystemDialogs.h"
#include "platform/drawing/GlossyPlate.h"
#include "platform/window/TouchInput.h"

namespace {

constexpr double FADE = 0.3, PATIENCE = 1;  // seconds
constexpr double RIM = 4;                   // or the message would be lost on the map
constexpr std::uint32_t SHADE = 0x80000000;

}  // namespace

Loading& Loading::instance() {
    static Loading loading;
    return loading;
}

Loading::Loading() : _base(Texture::color(1, 1, SHADE)), _message("", 0, 0, true, 22, 0xFFFFFF) {
    _base.setWidth(Param::CONTENT_W);
    _base.setHeight(Param::CONTENT_H);
    _message.setRim(RIM, GlossyPlate::OUTLINE);
    _message.moveTo(Param::CONTENT_W / 2.0, std::trunc(Param::CONTENT_H * 0.5));
    addChild(_base);
    addChild(_message);
    setAlpha(0);
    vanish();
}

// A loader's text goes. Who has waited long is told why again.
void Loading::Wait::begin(bool isSeenLater, bool useTransition) {
    Loading& overlay = instance();
    if (!isSeenLater || overlay._isLong) overlay._base.setAlpha(1);
    overlay.setText(overlay._isLong ? StringBuilder::connecting() : "");
    // Two waits count 1, 2, 1, 0, so the overlay appears once and disappears once. `_isOn` keeps a
    // repeated `begin` or `end` of the same wait from being counted twice.
    if (!std::exchange(_isOn, true) && ++overlay._waits == 1) overlay.appear(useTransition);
}

void Loading::Wait::end(bool useTransition) {
    if (std::exchange(_isOn, false) && --instance()._waits == 0) instance().disappear(useTransition);
}

void Loading::hide(bool useTransition) {
    if (!ignoreHide) _common.end(useTransition);
}

void Loading::appear(bool useTransition) {
    TouchInput::instance().cancelCovered();
    _lock = IRootView::instance().lockTouches();  // so that no window comes by itself before the awaited one
    play(tween::to(*this, {tween::alpha(1)}, useTransition ? FADE : 0, easing::quartOut));
    if (isVisible()) return;  // to the player, what follows at once is the same wait
    setVisible(true);
    _patience = tween::delayedCall(*this, PATIENCE, [this] {
        // Set even when the overlay is just fading out, so that a wait that begins during the fade
        // is dark and explained at once.
        _isLong = true;
        if (!isShown()) return;
        _base.setAlpha(1);
        if (_message.text().empty()) setText(StringBuilder::connecting());
    });
}

void Loading::disappear(bool useTransition) {
    TouchInput::instance().noteChange();
    _lock.reset();
    play(tween::serial({tween::to(*this, {tween::alpha(0)}, useTransition ? FADE : 0, easing::quartOut),
                        tween::call(*this, [this] { vanish(); })}));
}

void Loading::vanish() {
    setVisible(false);
    _base.setAlpha(0);
    tween::cancelDelayedCall(_patience);
    _isLong = false;
}

void Loading::play(TweenPtr fade) {
    // The `vanish` at the end of a running fade-out would otherwise hide an overlay that is wanted
    // again.
    if (_fade) _fade->stop();
    _fade = std::move(fade);
    _fade->play();
}
