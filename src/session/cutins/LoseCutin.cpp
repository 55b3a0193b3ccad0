/*
 * Announces a lost play: the title drops in with a bounce while a figure fades in and sinks into
 * place. No leave() follows, so both remain in view when the motion ends.
 */
#include "session/cutins/LoseCutin.h"

#include "media/sound/SoundManager.h"
#include "media/sound/VoiceUtil.h"

namespace {

constexpr double HIGHER = 60, FOOTER = 284;  // from where he comes, and the edge of the footer, behind which he stands

}  // namespace

LoseCutin::LoseCutin() {
    _place.moveTo(37, 100);
    // The clip starts HIGHER above the origin, so the figure isn't cut off at its starting place
    // of -60, and it ends at the footer's edge, 284 below: 344 in height.
    _place.setClip(Rectangle{0, -HIGHER, _figure.width(), HIGHER + FOOTER});
    _place.addChild(_figure);
}

TweenPtr LoseCutin::show() {
    const auto prepare = [this] {
        _title.setAlpha(0);
        _title.setY(-200);
        _figure.setAlpha(0);
        _figure.setY(-HIGHER);
        SoundManager::instance().playOneshot("game_gameover");
    };
    return tween::serial({tween::call(*this, prepare),
                          tween::parallel({tween::to(_title, {tween::alpha(1)}, 0.4, easing::expoInOut),
                                           tween::to(_title, {tween::y(0)}, 0.9, easing::bounceOut),
                                           tween::delay(0.4, tween::to(_figure, {tween::alpha(1)}, 1, easing::sineOut)),
                                           tween::delay(0.4, tween::to(_figure, {tween::y(0)}, 1, easing::cubicOut)),
                                           tween::delay(2, tween::call(*this, VoiceUtil::stageLoseVoice))}),
                          tween::wait(0.8)});
}
