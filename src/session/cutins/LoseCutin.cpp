#include "session/cutins/LoseCutin.h"

#include "media/sound/SoundManager.h"
#include "media/sound/VoiceUtil.h"

TweenPtr LoseCutin::show() {
    const auto prepare = [this] {
        _title.setAlpha(0);
        _title.setY(-200);
        _figure.setAlpha(0);
        _figure.setY(REST_Y - 60);
        SoundManager::instance().playOneshot("game_gameover");
    };
    return tween::serial(
        {tween::call(*this, prepare),
         tween::parallel({tween::to(_title, {tween::alpha(1)}, 0.4, easing::expoInOut),
                          tween::to(_title, {tween::y(0)}, 0.9, easing::bounceOut),
                          tween::delay(0.4, tween::parallel({tween::to(_figure, {tween::alpha(1)}, 1, easing::sineOut),
                                                             tween::to(_figure, {tween::y(REST_Y)}, 1, easing::cubicOut)})),
                          tween::delay(2, tween::call(*this, VoiceUtil::stageLoseVoice))}),
         tween::wait(0.8)});
}
