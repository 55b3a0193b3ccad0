/*
 * Builds and animates the head of the clear window in two variants, chosen once by the best-score
 * flag: a picture with nine jumping letters, or a picture with a label that hops into place. The
 * constructor sets each part to its hidden starting state, and start() plays the motions that
 * bring it to its place. Those motions are kept so that leave() can stop them.
 */
#include "weekly/WeeklyClearHead.h"

#include "devkit/TweenUtil.h"
#include "media/TextureManager.h"
#include "media/sound/SoundManager.h"
#include "media/sound/VoiceUtil.h"
#include "session/effects/EffectUser.h"
#include "ui/WindowManager.h"

namespace {

constexpr double RISE = 20;

// The target is worked out when the tween is built, so the picture must already stand RISE too
// low: with a place of 190 it starts at 210 and ends at 190.
TweenPtr riseIn(DisplayObject& picture) {
    return tween::to(picture, {tween::alpha(1), tween::y(picture.y() - RISE)}, 0.5, easing::cubicOut);
}

}  // namespace

WeeklyClearHead::WeeklyClearHead(WindowManager& windows, bool isBestScore, const Places& places)
    : _windows(windows), _isBestScore(isBestScore), _places(places),
      _picture(TextureManager::instance().createImage(
          isBestScore ? "window_weekly_great_image" : "window_weekly_greate_tobbin_joy", true)),
      _sparkles(windows, {.aboveMiddle = 220, .radiusX = 180, .radiusY = 20}) {
    setTouchable(false);
    _picture->moveTo(0, _places.picture + RISE);
    _picture->setAlpha(0);
    addChild(*_picture);
    isBestScore ? addLetters() : addLabel();
}

void WeeklyClearHead::addLabel() {
    _label = TextureManager::instance().createImage("window_game_cleared_label_cleared", true);
    // It starts 60 below its place and at no size; praise() brings it up from there.
    _label->moveTo(0, _places.label + 60);
    _label->setScale(0);
    addChild(*_label);
}

void WeeklyClearHead::addLetters() {
    constexpr int LETTERS = 9;
    // The span of 478 is cut into nine cells of about 53.1, with a letter in the middle of each:
    // the first at about -201.4, the last at about 223.4.
    constexpr double LEFT = -228, RIGHT = 250, PITCH = (RIGHT - LEFT) / LETTERS;
    for (int i = 0; i < LETTERS; ++i) {
        auto letter = TextureManager::instance().createImage("window_weekly_bestscore_text_" + std::to_string(i), true);
        letter->moveTo(LEFT + PITCH * (i + 0.5), _places.letters + letter->height() / 2);
        // With the pivot at its foot, a letter grows and jumps from the ground. The half height
        // added above makes up for that, so its middle still lies at `_places.letters`.
        letter->setPivotY(letter->height());
        letter->setScale(0);
        addChild(*letter);
        _letters.push_back(std::move(letter));
    }
}

void WeeklyClearHead::start() {
    SoundManager::instance().playOneshot("game_clap02");
    _sparkles.start(1);
    _motions.push_back(_isBestScore ? greet() : praise());
    if (_isBestScore) {
        TweenUtil::Images letters;
        for (const auto& letter : _letters) letters.emplace_back(*letter);
        _motions.push_back(tween::delay(0.6, TweenUtil::getJumpWaveTween(letters, 1)));
    }
    for (const TweenPtr& motion : _motions) motion->play();
}

TweenPtr WeeklyClearHead::greet() {
    const auto others = [] { VoiceUtil::playOtherVoice(2, 0, 0.5); };
    const auto fireworks = [this] { EffectUser::instance().simpleFireWorks(_windows.addedEffectContainer(), 3, 0.2); };
    return tween::parallel({tween::delay(0.3, tween::call(*this, &VoiceUtil::bestScoreVoice)),
                            tween::delay(0.3, riseIn(*_picture)), tween::delay(0.5, tween::call(*this, fireworks)),
                            tween::delay(0.6, tween::call(*this, others))});
}

TweenPtr WeeklyClearHead::praise() {
    // The label shoots 10 past its place, falls back onto it, and is then squeezed to 0.7 of its
    // height and released, like a landing.
    const TweenPtr jump =
        tween::serial({tween::to(*_label, {tween::y(_places.label - 10), tween::scale(1)}, 0.2, easing::cubicOut),
                       tween::to(*_label, {tween::y(_places.label)}, 0.2, easing::cubicIn),
                       tween::to(*_label, {tween::scaleY(0.7)}, 0.1, easing::sineOut),
                       tween::to(*_label, {tween::scaleY(1)}, 0.1, easing::sineOut)});
    return tween::parallel({tween::delay(0.2, riseIn(*_picture)), tween::delay(0.4, jump)});
}

void WeeklyClearHead::leave(bool useTransition) {
    // Motions still running would otherwise go on moving the parts while the whole head fades.
    for (const TweenPtr& motion : _motions) motion->stop();
    _sparkles.stop();
    if (useTransition) tween::to(*this, {tween::alpha(0), tween::y(y() - 40)}, 0.2, easing::sineOut)->play();
}
