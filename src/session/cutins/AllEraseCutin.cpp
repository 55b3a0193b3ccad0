/*
 * Announces an emptied board: the screen darkens, two words spring up amid bursts and sounds, and
 * everything fades out. show() only builds the motion; celebrate() runs once it plays and puts the
 * words back to small and unseen, so the cut-in can be shown again.
 */
#include "session/cutins/AllEraseCutin.h"

#include "devkit/TweenUtil.h"
#include "media/sound/SoundManager.h"
#include "media/sound/VoiceUtil.h"

AllEraseCutin::AllEraseCutin() {
    addChildAt(_bg, 0);
    // GameCutin::show() puts its layer 60 above the middle of the screen. The backdrop goes down
    // by the same 60, or it would leave a strip uncovered at the bottom.
    _bg.setY(_bg.y() + 60);  // the cut-in stands that much above the middle
}

void AllEraseCutin::celebrate() {
    for (FrameClip* word : {&_main, &_sub}) {
        word->setScale(0.7);
        word->setAlpha(0);
    }
    fireParticleEffect(4, 0.15, 1);
    fireParticleCircle({0, -50}, 2);
    SoundManager::instance().playOneshot("effect_bonus");
    tween::delayedCall(*this, 0.3, VoiceUtil::allEraseVoice);
    for (const double second : {1.0, 1.2, 1.4, 1.6}) {
        tween::delayedCall(*this, second, [] { SoundManager::instance().playOneshot("effect_bonus2"); });
    }
}

TweenPtr AllEraseCutin::show() {
    const auto flash = [this] {
        if (Param::GAME_DOUBLE_PERSON_EFFECT_LAYER) TweenUtil::brightnessAuto(_main, 0.3, 0.05);
    };
    const auto fade = [](DisplayObject& target, double alpha, double seconds, const Easing& easing) {
        return tween::to(target, {tween::alpha(alpha)}, seconds, easing);
    };
    const auto vanish = [](DisplayObject& word, double scale) {
        return tween::to(word, {tween::alpha(0), tween::scale(scale)}, LEAVING, easing::cubicIn);
    };
    // The slowest part of the arrival is the 1.2 s of _main. With the wait of 0.5 s the words
    // begin to leave at 1.7 s, just after the last sound at 1.6 s.
    return tween::serial(
        {tween::set(_bg, {tween::alpha(0)}), tween::call(*this, [this] { celebrate(); }),
         tween::parallel({fade(_bg, Backdrop::ALPHA, 0.1, easing::cubicIn),
                          tween::to(_main, {tween::scale(1)}, 1.2, easing::elasticOut),
                          fade(_main, 1, 0.3, easing::cubicOut), tween::delay(0.2, tween::call(*this, flash)),
                          tween::to(_sub, {tween::scale(1), tween::alpha(1)}, 0.3, easing::cubicOut),
                          tween::delay(0.3, tween::call(*this, [this] { fireStarEffect2({}, 220, 140); }))}),
         tween::wait(0.5),
         tween::parallel(
             {vanish(_main, 1.4), tween::delay(0.1, vanish(_sub, 1.2)), fade(_bg, 0, 0.1, easing::cubicIn)})});
}
