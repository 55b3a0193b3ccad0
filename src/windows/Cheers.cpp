/*
 * Claps at once, starts the sparkles and sets fireworks off half a second later; that delay hangs
 * on the window manager, so it goes on after stop, and only end cancels it.
 */
#include "windows/Cheers.h"

#include "media/sound/SoundManager.h"
#include "session/effects/EffectUser.h"
#include "ui/WindowManager.h"

namespace {

constexpr double FIREWORKS = 0.5, SPARKLES = 1;  // seconds

}  // namespace

void Cheers::start() {
    SoundManager::instance().playOneshot("game_clap02");
    const auto fire = [&layer = _windows.addedEffectContainer()] {
        EffectUser::instance().simpleFireWorks(layer, 3, 0.2);
    };
    _fireworks = tween::delay(FIREWORKS, tween::call(_windows, fire));
    _fireworks->play();
    _sparkles.start(SPARKLES);
}

void Cheers::end() {
    stop();
    // There is no tween if start has not run.
    if (_fireworks) _fireworks->stop();
}
