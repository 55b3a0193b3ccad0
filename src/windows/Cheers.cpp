#include "windows/Cheers.h"

#include "media/sound/SoundManager.h"
#include "session/effects/EffectUser.h"
#include "ui/WindowManager.h"

namespace {

constexpr double FIREWORKS = 0.5, SPARKLES = 1;  // seconds

}  // namespace

void Cheers::start() {
    SoundManager::instance().playOneshot("game_clap02");
    _fireworks =
        tween::delay(FIREWORKS, EffectUser::instance().simpleFireWorks(_windows.addedEffectContainer(), 3, 0.2));
    _fireworks->play();
    _sparkles.start(SPARKLES);
}

void Cheers::end() {
    stop();
    if (_fireworks) _fireworks->stop();
}
