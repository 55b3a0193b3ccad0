#include "windows/Cheers.h"

#include "data/Param.h"
#include "media/sound/SoundManager.h"
#include "session/effects/EffectUser.h"
#include "ui/WindowManager.h"

namespace {

constexpr double FIREWORKS = 0.5, SPARKLES = 1, PAUSE = 2;  // seconds
constexpr double CENTRE_X = 315, RADIUS_X = 135, RADIUS_Y = 25;

}  // namespace

void Cheers::start() {
    SoundManager::instance().playOneshot("game_clap02");
    tween::delayedCall(_windows, FIREWORKS, [&layer = _windows.addedEffectContainer()] { EffectUser::instance().simpleFireWorks(layer, 3, 0.2); });
    _next = tween::delay(SPARKLES, tween::call(*this, [this] { sparkle(); }));
    _next->play();
}

void Cheers::sparkle() {
    EffectUser::instance().autoDiamondEffect(_windows.addedEffectContainer(), {CENTRE_X, Param::CONTENT_H / 2.0 - _aboveMiddle}, RADIUS_X,
                                             RADIUS_Y, 6, 0.3);
    _next = tween::delay(PAUSE, tween::call(*this, [this] { sparkle(); }));
    _next->play();
}

void Cheers::stop() {
    if (_next) _next->stop();
}
