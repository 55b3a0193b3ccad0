#include "windows/Cheers.h"

#include "media/sound/SoundManager.h"
#include "session/effects/EffectUser.h"
#include "ui/WindowManager.h"

namespace {

constexpr double FIREWORKS = 0.5, SPARKLES = 1;  // seconds

}  // namespace

void Cheers::start() {
    SoundManager::instance().playOneshot("game_clap02");
    tween::delayedCall(_windows, FIREWORKS, [&layer = _windows.addedEffectContainer()] {
        EffectUser::instance().simpleFireWorks(layer, 3, 0.2);
    });
    _sparkles.start(SPARKLES);
}
