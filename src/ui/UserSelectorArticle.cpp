/*
 * Builds one row from a base picture, a user icon, a name and a check box, and moves it in and out
 * of the screen. A tap toggles the selection, whose effect swaps the check box texture. `enter`
 * and `leave` both hand their tween to `play`, so a new motion takes over from one still running.
 */
#include "ui/UserSelectorArticle.h"

#include "data/Param.h"
#include "devkit/MathUtil.h"
#include "media/ImageUtil.h"
#include "media/TextureManager.h"
#include "platform/data/Escape.h"

namespace {

constexpr double MOVE = 0.5;
constexpr double ICON = 80;
constexpr double NAME_WIDTH = 220, NAME_SIZE = 20;
constexpr Point ICON_PLACE{70, 51}, NAME_PLACE{129, 51}, CHECKBOX_PLACE{377, 50.5};

double seconds(bool useTransition) {
    return useTransition ? MOVE : 0;
}

}  // namespace

UserSelectorArticle::UserSelectorArticle(const IPersonContext& person, Point place)
    : _base(TextureManager::instance().createImage("window_common_userlist_article_base")),
      _checkbox(TextureManager::instance().createImage("window_common_checkbox_off", true)),
      _userIcon(ImageUtil::createImageLoaderWithContext(person, ICON, ICON, true, ICON_PLACE.x, ICON_PLACE.y, ICON / 2,
                                                        ICON / 2)),
      _userName(unescapeText(person.nickname), NAME_WIDTH, 0, false, NAME_SIZE, 0xFFFFFF), _place(place) {
    _base->setTouchable(true);
    _checkbox->moveTo(CHECKBOX_PLACE.x, CHECKBOX_PLACE.y);
    _userName.setHAlign(HAlign::LEFT);
    // Half the height is taken off to centre the name on y 51: a text 24 high is placed at 39.
    _userName.moveTo(NAME_PLACE.x, NAME_PLACE.y - _userName.height() / 2);
    for (DisplayObject* part :
         std::initializer_list<DisplayObject*>{_base.get(), _userIcon.get(), &_userName, _checkbox.get()}) {
        addChild(*part);
    }
    setPivotX(_base->width() / 2);
    setTweenTarget(*_checkbox);
    tapSoundId = "effect_submit_0";
    autoHideWithInit = false;
    initialize();
}

void UserSelectorArticle::_implDispose() {
    // The tween works on this object, so it is stopped before the base class disposes of it.
    if (_motion) _motion->stop();
    LightSpriteBalloonButton::_implDispose();
}

void UserSelectorArticle::_implSelectEffect(bool isSelected, bool) {
    _checkbox->setTexture(
        TextureManager::instance().getTexture(isSelected ? "window_common_checkbox_on" : "window_common_checkbox_off"));
}

void UserSelectorArticle::enter(bool isFromAbove, double delay, bool useTransition) {
    const auto appear = [this] {
        setVisible(true);
        setTouchable(true);
    };
    const TweenPtr move = tween::to(*this, {tween::x(_place.x), tween::y(_place.y), tween::rotation(0)},
                                    seconds(useTransition), isFromAbove ? Easing(easing::backOut) : easing::quartOut);
    // Showing is a step after the delay, so a hidden row stays hidden and untouchable until its
    // turn comes.
    play(tween::delay(useTransition ? delay : 0, tween::serial({tween::call(*this, appear), move})));
}

void UserSelectorArticle::leave(Side side, bool useTransition) {
    setTouchable(false);
    const double turn = MathUtil::range(-1, 1) * (side == Side::ABOVE ? MathUtil::PI_2 : MathUtil::PI_4);
    // The goal is one content width or height from `_place`: LEFT ends at `_place.x - CONTENT_W`
    // with y unchanged, ABOVE keeps x and ends CONTENT_H higher.
    const double x = side == Side::ABOVE ? 0 : side == Side::LEFT ? -Param::CONTENT_W : Param::CONTENT_W;
    const double y = side == Side::ABOVE ? -Param::CONTENT_H : 0;
    play(tween::serial({tween::to(*this, {tween::x(_place.x + x), tween::y(_place.y + y), tween::rotation(turn)},
                                  seconds(useTransition), easing::quartOut),
                        tween::call(*this, [this] { setVisible(false); })}));
}

void UserSelectorArticle::play(TweenPtr motion) {
    // Without this, an `enter` during a `leave` would compete for x, y and rotation, and the last
    // step of `leave` would hide the row again.
    if (_motion) _motion->stop();
    _motion = std::move(motion);
    _motion->play();
}
