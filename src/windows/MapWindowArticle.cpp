/*
 * Makes one row of the area list: on the left the button of the area, on the right its harder
 * stages in the form that suits their state. stateOf settles the state once, at construction, and
 * it decides which parts are made and whether unLockAnimation has anything to play. The parts are
 * kept in one slot for each layer, some of them empty, and reach the list through addTo. A row
 * just opened holds the locked and the open look at once, and the animation leads from one to the
 * other.
 */
#include "windows/MapWindowArticle.h"

#include <algorithm>

#include "api/ExtraStageInfoAPI.h"
#include "api/LevelAPI.h"
#include "api/StatusAPI.h"
#include "data/Param.h"
#include "media/StringBuilder.h"
#include "media/TextureManager.h"
#include "media/sound/SoundManager.h"
#include "session/effects/EffectUser.h"
#include "ui/BitmapText.h"
#include "ui/EmbedFontText.h"
#include "ui/ImageBalloonButton.h"

namespace {

constexpr std::string_view SUBMIT_SOUND = "effect_submit_0";
constexpr double AREA_X = -128, HARD_X = 172, BUTTON_Y = 70, LOCK_Y = BUTTON_Y - 1, LOGO_Y = BUTTON_Y - 6, LINE_Y = 143;
constexpr double STAR_X = -62, HARD_STAR_X = 142, STAR_Y = 112, PERCENT_BESIDE = 54;
constexpr double EFFECTS_X = 487, EFFECTS_Y = 160;

// Each level counts for three stars, so 20 stars in 10 levels are 2000 / 30 = 66 percent. The
// division rounds down, so 100 isn't reached while a star is missing. The area must have at least
// one level.
int starPercent(int stars, int areaId) {
    return 100 * stars / (3 * LevelAPI::getAreaStageLength(areaId));
}

// The sound starts when the animation gets to this step. Only a view of the name is kept until
// then, so it must be a literal, as it is in the calls below.
TweenPtr play(Owner& owner, std::string_view sound) {
    return tween::call(owner, [sound] { SoundManager::instance().playOneshot(sound); });
}

}  // namespace

// What was just opened counts as open before the player's row says so.
MapWindowArticle::State MapWindowArticle::stateOf(int areaId, bool isJustOpened) {
    const bool hasHardMode = ExtraStageInfoAPI::getInstance().getIsExistence(areaId);
    // Asked before the test for open areas, or an area that already counts as open would skip its
    // unlocking. Without harder stages the flag has no effect.
    if (hasHardMode && isJustOpened) return State::JUST_OPENED;
    if (hasHardMode && StatusAPI::getInstance().getIsOpenedExtraArea(areaId)) return State::OPENED;
    if (LevelAPI::isNormalAreaCleared(areaId)) return hasHardMode ? State::HARD_MODE_LOCKED : State::NO_HARD_MODE;
    return LevelAPI::isNormalAreaOpened(areaId) ? State::IN_PROGRESS : State::LOCKED;
}

MapWindowArticle::MapWindowArticle(double top, int areaId, const Progress& progress, OnTap onTap)
    : _top(top), _state(stateOf(areaId, progress.isJustOpened)) {
    addPicture(LINE, "window_map_root_list_line", 0, LINE_Y);
    auto& button = add(AREA_BUTTON, make<ImageBalloonButton>(), AREA_X, BUTTON_Y);
    // The place is one in the list and not in the row, hence _top is added here. The area shown
    // can still be chosen while the harder stages are on, as the way back to its normal ones.
    button.simpleSetup("map_area_select_button_" + std::to_string(areaId), AREA_X, _top + BUTTON_Y, nullptr,
                       !progress.isShown || Param::extraStageMode, SUBMIT_SOUND);
    // The function is copied into the listener, since the parameter ends with the constructor.
    button.addEventListener(ButtonEvent::TAP, *this, [onTap](const Event&) { onTap(false); });
    if (_state != State::LOCKED) addPercent(starPercent(progress.stars, areaId), STAR, PERCENT, STAR_X);
    addHardMode(areaId, progress, onTap);
}

void MapWindowArticle::addHardMode(int areaId, const Progress& progress, const OnTap& onTap) {
    const std::string base = "map_extra_area_select_bg_" + std::to_string(areaId);
    if (_state == State::JUST_OPENED || _state == State::OPENED) {
        LabelBalloonButton& button = addHardButton(HARD_BUTTON, base);
        button.addIcon(TextureManager::instance().getTexture("map_extra_logo_mini"), 52, 2);
        // The counterpart of the area button: for the area shown, this one is closed while its
        // harder stages are already on.
        button.setTouchable(!progress.isShown || !Param::extraStageMode);
        button.tapSoundId = SUBMIT_SOUND;
        button.addEventListener(ButtonEvent::TAP, *this, [onTap](const Event&) { onTap(true); });
        addPercent(starPercent(progress.extraStars, areaId), HARD_STAR, HARD_PERCENT, HARD_STAR_X);
    } else if (_state == State::HARD_MODE_LOCKED) {
        addPicture(HARD_BUTTON, base, HARD_X, BUTTON_Y);
        addPicture(LOCK, "map_lock_icon", HARD_X, LOCK_Y);
        addPicture(LACKING_PLATE, "map_lock_stars_bg", HARD_X, STAR_Y);
        // With 30 needed and 24 in hand, 6 are lacking. A player with more than enough sees 0 and
        // no negative number.
        const int lacking = std::max(0, ExtraStageInfoAPI::getInstance().getNecessityStars(areaId) - progress.stars);
        add(LACKING_TEXT,
            make<EmbedFontText>(StringBuilder::necessityStarsMessage(lacking), 0, 0, true, 20, TextColor::WHITE),
            HARD_X, STAR_Y);
    } else {
        addPicture(HARD_BUTTON,
                   _state == State::NO_HARD_MODE ? "map_area_select_commingsoon" : "map_area_select_uncleared", HARD_X,
                   BUTTON_Y);
    }
    // The locked look is laid over the open button, which stays invisible until the animation is
    // over. Button and cover use the same picture, and the logo is a part of its own so that it
    // can fly in.
    if (_state != State::JUST_OPENED) return;
    addPicture(CLOSED_BUTTON, base, HARD_X, BUTTON_Y);
    addPicture(LOCK, "map_lock_icon", HARD_X, LOCK_Y);
    addPicture(LOGO, "map_extra_logo_mini", HARD_X, LOGO_Y).setAlpha(0);
    _parts[HARD_BUTTON]->setAlpha(0);
}

template <class Part>
Part& MapWindowArticle::add(Layer layer, Owned<Part> part, double x, double y) {
    // The reference is taken before the move, which leaves part empty. y counts from the top of
    // the row. A second part for the same layer would replace the first.
    Part& added = *part;
    added.moveTo(x, _top + y);
    _parts[layer] = std::move(part);
    return added;
}

Image& MapWindowArticle::addPicture(Layer layer, std::string_view name, double x, double y) {
    return add(layer, TextureManager::instance().createImage(name, true), x, y);
}

LabelBalloonButton& MapWindowArticle::addHardButton(Layer layer, std::string_view base) {
    return add(layer, make<LabelBalloonButton>(base), HARD_X, BUTTON_Y);
}

void MapWindowArticle::addPercent(int percent, Layer star, Layer text, double x) {
    // The number of thresholds reached picks the star: a share below all of them gives map_star_0,
    // one that reaches two gives map_star_2.
    const auto color =
        std::ranges::count_if(Param::STAR_COLOR_THRESHOLD, [percent](int threshold) { return percent >= threshold; });
    addPicture(star, "map_star_" + std::to_string(color), x, STAR_Y);
    add(text, make<BitmapText>("windowMapFont", std::to_string(percent) + "%", 0, 0, true), x + PERCENT_BESIDE, STAR_Y);
}

void MapWindowArticle::addTo(Sprite& list, Layer layer) {
    if (_parts[layer]) list.addChild(*_parts[layer]);
}

TweenPtr MapWindowArticle::unLockAnimation(const Unlocking& unlocking) {
    // Besides sparing other rows the animation, this protects the lines below: the closed button
    // and the logo exist only in this state.
    if (_state != State::JUST_OPENED) return nullptr;
    DisplayObject &lock = *_parts[LOCK], &logo = *_parts[LOGO], &closed = *_parts[CLOSED_BUTTON];
    // The logo is made four times as large and set 70 lower at once, before anything plays. This
    // isn't seen, as it is still transparent.
    logo.setScale(4);
    logo.setY(logo.y() + 70);

    const TweenPtr shake =
        tween::serial({tween::repeat(10, tween::jolt(lock, {tween::x(5), tween::y(5)}, 0.01)), tween::wait(0.17)});
    // A short rise, then an ever faster fall.
    const TweenPtr fallOff = tween::parallel(
        {tween::by(lock, {tween::x(-600)}, 1), tween::to(lock, {tween::rotation(-70, 0)}, 1, easing::quadIn),
         tween::by(lock, {tween::y(800)}, 1, easing::bezier({0.09, -0.14}, {0.5, -0.08})),
         tween::delay(0.7, tween::to(lock, {tween::alpha(0)}, 0.2))});
    const auto pulse = [](DisplayObject& part) {
        return tween::repeat(
            2, tween::serial({tween::to(part, {tween::scale(1.07)}, 0.05), tween::to(part, {tween::scale(1)}, 0.05)}));
    };
    // What is in breaking starts together with the fall of the lock; what is in landed waits until
    // the logo has arrived.
    std::vector<TweenPtr> landed{pulse(closed), pulse(logo)}, breaking{fallOff};
    if (unlocking.isHeard) {
        breaking.push_back(play(*this, "effect_unlock"));
        landed.insert(landed.end(), {play(*this, "exsplash_drum"), play(*this, "game_clap02")});
    }
    if (Sprite* const effects = unlocking.effects) {
        // The effects lie outside the list, so the place comes from the caller's base and not from
        // _top: a base of -22 gives 138.
        const double y = unlocking.effectBaseY + EFFECTS_Y;
        breaking.push_back(tween::call(
            *this, [effects, y] { EffectUser::instance().autoDiamondEffect(*effects, {EFFECTS_X, y}, 50, 50); }));
        landed.push_back(
            tween::call(*this, [effects, y] { EffectUser::instance().kirakiraEffect(*effects, {EFFECTS_X + 10, y}); }));
    }
    // landed is moved away here and breaking at the return, so anything further has to be added to
    // them before that.
    breaking.push_back(tween::serial(
        {tween::to(logo, {tween::y(_top + LOGO_Y), tween::scale(1), tween::alpha(1)}, 0.8, easing::quintIn),
         tween::parallel(std::move(landed))}));
    // The parts are made invisible rather than removed, so their slots stay filled. The open
    // button then takes over, faint at 0.3 where it can't be tapped.
    const auto show = [this] {
        for (const Layer layer : {CLOSED_BUTTON, LOGO, LOCK}) _parts[layer]->setAlpha(0);
        _parts[HARD_BUTTON]->setAlpha(_parts[HARD_BUTTON]->isTouchable() ? 1 : 0.3);
    };
    return tween::serial({tween::wait(0.5), tween::repeat(2, shake), tween::wait(0.1),
                          tween::parallel(std::move(breaking)), tween::call(*this, show)});
}
