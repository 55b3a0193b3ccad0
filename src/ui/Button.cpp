/*
 * Turns the touches of a sprite or an image into TOUCH, CANCEL and TAP events, with sounds and
 * hooks for subclasses. The phases share _touched: it is set when a touch begins, and a tap, a
 * cancel or a loss of touchability clears it through letGo. setTouchable also adds and removes the
 * listener that feeds onTouch.
 */
#include "ui/Button.h"

#include <cmath>
#include <type_traits>

#include "platform/window/TouchInput.h"
#include "ui/ControlSound.h"

namespace {

template <class Base>
constexpr bool IS_IMAGE = std::is_same_v<Base, Image>;

}  // namespace

template <class Base>
void Button<Base>::drawFirstLook() {
    _implTouchEffect(false, false);
    _implTouchableEffect(this->isTouchable(), false);
    LightView<Base>::drawFirstLook();
}

template <class Base>
void Button<Base>::setTouchable(bool touchable) {
    // Without this, a repeated call with true would register the listener again.
    if (touchable == this->isTouchable()) return;
    Base::setTouchable(touchable);
    if (!touchable && _touched) letGo("");
    if (touchable) {
        this->addEventListener(TouchEvent::TOUCH, *this, &Button::onTouch);
    } else {
        this->removeEventListener(TouchEvent::TOUCH, *this, &Button::onTouch);
    }
    _implTouchableEffect(touchable);
}

template <class Base>
DisplayObject* Button<Base>::hitContent(Point point) {
    if (_hitArea && _hitArea->contains(point)) return this;
    return _hitArea && !IS_IMAGE<Base> ? nullptr : Base::hitContent(point);
}

template <class Base>
void Button<Base>::onTouch(const TouchEvent& event) {
    const Touch* first = event.touch(*this);
    if (!first) return;
    const Touch touch = *first;
    if (touch.phase == TouchPhase::BEGAN && !_touched) {
        _touched = true;
        _touchBegan = touch.stage;
        playControlSound(touchSoundId);
        _implTouchEffect(true);
        _implTouch();
        this->dispatchEvent(ButtonEvent(ButtonEvent::TOUCH, touch));
    } else if (touch.phase == TouchPhase::MOVED && _touched &&
               std::hypot(touch.stage.x - _touchBegan.x, touch.stage.y - _touchBegan.y) > slop()) {
        // Comes before the hook and the event, so isTouched() is already false when a listener
        // runs.
        letGo(cancelSoundId);
        _implCancel();
        this->dispatchEvent(ButtonEvent(ButtonEvent::CANCEL, touch));
    } else if (touch.phase == TouchPhase::ENDED && _touched) {
        letGo(tapSoundId);
        _implTap();
        this->dispatchEvent(ButtonEvent(ButtonEvent::TAP, touch));
    } else if (touch.phase == TouchPhase::CANCELLED && _touched) {
        letGo("");
    }
}

template <class Base>
void Button<Base>::letGo(const std::string& soundId) {
    _touched = false;
    playControlSound(soundId);
    _implTouchEffect(false);
}

template <class Base>
double Button<Base>::slop() const {
    // With a slop of 10, an image cancels beyond 10 and a sprite beyond 40.
    return IS_IMAGE<Base> ? TouchInput::instance().slop : TouchInput::instance().slop * 4;
}

// The bodies exist only here, so another Base needs a line here and its extern twin in the header.
template class Button<Sprite>;
template class Button<Image>;
