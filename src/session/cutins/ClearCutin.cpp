/*
 * Announces a cleared stage: a light, two words and a figure swing in, sparkle, rest and leave
 * together. leave() ends with the cut-in enlarged and transparent, so prepare() restores
 * everything whenever the motion starts.
 */
#include "session/cutins/ClearCutin.h"

#include "media/sound/SoundManager.h"
#include "media/sound/VoiceUtil.h"
#include "session/PlayReport.h"

namespace {
constexpr Point HERO{87, 133};
constexpr double LIGHT = 2.1;  // times its picture
}  // namespace

TweenPtr ClearCutin::show() {
    const Easing swing = easing::backInOut(1.8);
    const auto prepare = [this] {
        setScale(1);
        setAlpha(1);
        for (FrameClip* word : {&_first, &_second}) {
            word->setScale(0.2);
            word->setAlpha(0);
        }
        _light.setScale(0);
        _light.setRotation(0);
        // Runs beside the returned motion and lasts as long: 1 s until the hero has arrived (0.4 +
        // 0.6), 1 s of waiting and 0.3 s of leaving make 2.3 s.
        tween::to(_light, {tween::rotation(0.5)}, 2.3)->play();  // for as long as it is seen
        _first.setY(-33);
        _second.setY(36);
        _hero.moveTo(HERO.x + 250, HERO.y);
        SoundManager::instance().playOneshot("game_gameclear");
        VoiceUtil::stageClearVoice(playReport::getStarResult());
    };
    const auto sparkle = [this] {
        fireStarEffect();
        fireParticleEffect(8, 0.2);
    };
    // The words move apart as they grow, 40 each: from -33 to -73 and from 36 to 76.
    const auto grow = [&](FrameClip& word, double y) {
        return tween::to(word, {tween::scale(1), tween::alpha(1), tween::y(y)}, 0.6, swing);
    };
    return tween::serial({tween::call(*this, prepare),
                          tween::parallel({tween::to(_light, {tween::scale(LIGHT)}, 0.6, swing), grow(_first, -73),
                                           tween::delay(0.1, grow(_second, 76)),
                                           tween::delay(0.4, tween::to(_hero, {tween::x(HERO.x)}, 0.6, swing)),
                                           tween::delay(0.6, tween::call(*this, sparkle))}),
                          tween::wait(1), leave()});
}
