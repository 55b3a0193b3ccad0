/*
 * Strings single delays into a chain: a burst of diamonds books the next one, until stop() breaks
 * the chain or start() begins it anew.
 */
#include "windows/Sparkles.h"

#include "data/Param.h"
#include "session/effects/EffectUser.h"
#include "ui/WindowManager.h"

void Sparkles::start(double delay) {
    _window = _windows.topWindow();
    wait(delay);
}

void Sparkles::wait(double delay) {
    // Ends a delay still pending, so that a second start() doesn't leave two chains running.
    stop();
    _next = tween::delay(delay, tween::call(*this, [this] { sparkle(); }));
    _next->play();
}

void Sparkles::sparkle() {
    constexpr double CENTER_X = 315, PAUSE = 2;
    if (_windows.topWindow() == _window) {
        EffectUser::instance().autoDiamondEffect(_windows.addedEffectContainer(),
                                                 {CENTER_X, Param::CONTENT_H / 2.0 - _place.aboveMiddle},
                                                 _place.radiusX, _place.radiusY, 6, 0.3);
    }
    wait(PAUSE);
}

void Sparkles::stop() {
    if (_next) _next->stop();
}
