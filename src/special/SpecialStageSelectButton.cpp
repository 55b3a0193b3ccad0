/*
 * Draws a level button and makes the tweens that change it after a play. The constructor lays out
 * the label, stars and mark for the given state, and open() switches all of them between the
 * locked and the open look. landStars() and unlock() only build tweens, which the caller plays;
 * their effects go into the caller's layer, which must live as long as the tween.
 */
#include "special/SpecialStageSelectButton.h"

#include <algorithm>

#include "devkit/TweenUtil.h"
#include "media/DisplayObjectUtil.h"
#include "media/SpecialStageTextureManager.h"
#include "media/sound/SoundManager.h"
#include "session/effects/EffectUser.h"

namespace {

constexpr double LABEL_LEFT = 30, STARS_RIGHT = 86, STAR_PITCH = 30;
constexpr Point ICON{24, -10};                                               // its corner, from that of the button
constexpr Point FIRST_BURST{104, 60}, MORE_BURSTS{4, -80}, SPREAD{100, 50};  // from the middle of the button
constexpr double LANDING_PITCH = 0.3, PAUSE = 0.5;

const SpecialStageTextureManager& pictures() {
    return SpecialStageTextureManager::instance();
}

}  // namespace

// The star count is clamped to the three pictures there are, so 5 becomes 3 and -1 becomes 0;
// landStars() relies on this when it indexes _stars.
SpecialStageSelectButton::SpecialStageSelectButton(int level, const State& state)
    : PlateButton({}), _wonStars(std::clamp(state.stars, 0, static_cast<int>(_stars.size()))) {
    setAlpha(1);  // a locked one looks different anyway
    // The places below are reckoned from textureWidth(), so the open picture goes on first, even
    // for a level that open() locks at the end.
    setBaseTexture(pictures().getStageTexture("button_base"));
    _label = pictures().createLevelTitleImage(level);
    _label->setPivotX(0);
    _label->moveTo(std::round(LABEL_LEFT - textureWidth() / 2), DisplayObjectUtil::pixelFit(0, _label->pivotY()));
    addChild(*_label);

    _starSet.setTouchable(false);
    _starSet.setX(std::round(textureWidth() / 2 - STARS_RIGHT));
    _starSet.keep(pictures().createImage("starset_bg", true));
    for (std::size_t i = 0; i < _stars.size(); ++i) {
        _stars[i] = pictures().createImage("map_level_star", true);
        // The three stars stand at -30, 0 and 30 around the middle of the set.
        _stars[i]->setX((static_cast<double>(i) - 1) * STAR_PITCH);
        // Hidden stars still count in _wonStars, so landStars() knows how many to bring in.
        _stars[i]->setVisible(static_cast<int>(i) < _wonStars && !state.hidesStars);
        _starSet.addChild(*_stars[i]);
    }
    addChild(_starSet);
    addIcon(state);
    open(state.isOpen);
}

void SpecialStageSelectButton::addIcon(const State& state) {
    // The order decides: a new level gets its mark whatever else is set, and one that was played
    // but not cleared gets none, which leaves _icon null.
    const std::string_view name = state.isNew        ? "icon_new"
                                  : !state.isCleared ? ""
                                  : _wonStars == 3   ? "icon_complete"
                                                     : "icon_clear";
    if (name.empty()) return;
    _icon = pictures().createImage(name);
    _icon->moveTo(std::round(ICON.x - textureWidth() / 2), std::round(ICON.y - textureHeight() / 2));
    addChild(*_icon);
    if (!state.isNew) return;
    tween::repeat(
        0, tween::serial({tween::to(*_icon, {tween::alpha(0.1)}, 0.5), tween::to(*_icon, {tween::alpha(1)}, 0.5)}))
        ->play();
}

void SpecialStageSelectButton::open(bool isOpen) {
    setBaseTexture(pictures().getStageTexture(isOpen ? "button_base" : "locked_button_base"));
    setTouchable(isOpen);
    _starSet.setVisible(isOpen);
    if (_icon) _icon->setVisible(isOpen);
}

TweenPtr SpecialStageSelectButton::landStars(Sprite& layer) {
    std::vector<TweenPtr> landings;
    for (std::size_t i = 0; static_cast<int>(i) < _wonStars; ++i) {
        Image& star = *_stars[i];
        // The place in the layer is worked out when the star's turn comes, not when the tween is
        // made, because the list may have scrolled in between.
        const auto appear = [&star, &layer, i] {
            SoundManager::instance().playOneshot("effect_star_" + std::to_string(i));
            EffectUser::instance().radialEffect(layer, star.convertTo(layer, {star.pivotX(), star.pivotY()}));
        };
        // The delays overlap the landings: stars start at 0, 0.3 and 0.6. Without won stars only
        // the closing pause is left.
        landings.push_back(tween::delay(LANDING_PITCH * static_cast<double>(i),
                                        tween::serial({tween::call(*this, appear), TweenUtil::getSpinInTween(star)})));
    }
    return tween::serial({tween::parallel(std::move(landings)), tween::wait(PAUSE)});
}

TweenPtr SpecialStageSelectButton::unlock(Sprite& layer) {
    // The button opens in the middle of the tween, between shrinking and springing back. It stays
    // locked and deaf to taps until then, and the jump to half size gives the elastic step its
    // start.
    const auto burst = [this, &layer] {
        SoundManager::instance().playOneshot("effect_unlock");
        const Point middle = convertTo(layer, {});
        EffectUser& effects = EffectUser::instance();
        effects.radialEffect(layer, {middle.x + FIRST_BURST.x, middle.y + FIRST_BURST.y});
        effects.radialEffects(layer, {middle.x + MORE_BURSTS.x, middle.y + MORE_BURSTS.y}, 5, SPREAD);
        open(true);
        setScale(0.5);
    };
    return tween::serial({tween::to(*this, {tween::scale(0.8)}, 0.3, easing::quartOut), tween::call(*this, burst),
                          tween::to(*this, {tween::scale(1)}, 0.5, easing::elasticOut), tween::wait(PAUSE)});
}
