/*
 * Runs a switch from its touches: a press records where finger and knob are, a move drags the
 * knob, and a release either asks for the other state or slides back. After construction the state
 * changes only in changeTo and changeAtOnce; passing an event on leads to the former. The knob's x
 * is the one measure of its position: slides animate it, and moveHandle derives the opacity of the
 * two base pictures from it.
 */
#include "ui/SlideSwitch.h"

#include <algorithm>
#include <cmath>

#include "media/TextureManager.h"
#include "ui/ControlSound.h"

namespace {

constexpr double WAY = 70;  // of the knob, and what is empty on both sides of it in its picture
constexpr double SLIDE = 0.3;
constexpr double SLOP = 2;  // squared, on the stage

}  // namespace

SlideSwitch::SlideSwitch(bool isOn)
    : _base(addPicture("window_common_slideswitch_base")), _baseOn(addPicture("window_common_slideswitch_base_on")),
      _baseOff(addPicture("window_common_slideswitch_base_off")),
      _handle(make<Image>(TextureManager::instance().getTexture("window_common_slideswitch_handle"))), _isOn(isOn) {
    const TexturePtr mask = TextureManager::instance().getTexture("window_common_slideswitch_mask");
    _window.moveTo(-mask->width() / 2, -mask->height() / 2);
    _window.setClip(Rectangle{0, 0, mask->width(), mask->height()});
    // The pivot skips the empty margin of the picture, so that x is where the knob itself begins:
    // 0 when off, 70 when on.
    _handle->setPivotX(WAY);
    _window.addChild(*_handle);
    addChild(_window);
    initialize();
    slideTo(isOn, false);
}

Owned<Image> SlideSwitch::addPicture(std::string_view textureName) {
    auto picture = TextureManager::instance().createImage(textureName, true);
    picture->setTouchable(true);
    addChild(*picture);
    return picture;
}

void SlideSwitch::_implDispose() {
    if (_slide) _slide->stop();
}

void SlideSwitch::setTouchable(bool touchable) {
    // Without this return, setting the same value twice would register the listener twice.
    if (touchable == isTouchable()) return;
    LightSprite::setTouchable(touchable);
    if (touchable) {
        addEventListener(TouchEvent::TOUCH, *this, &SlideSwitch::onTouch);
    } else {
        removeEventListener(TouchEvent::TOUCH, *this, &SlideSwitch::onTouch);
        letGo();
    }
}

void SlideSwitch::onTouch(const TouchEvent& event) {
    const Touch* first = event.touch(*this);
    if (!first) return;
    const Touch touch = *first;
    if (touch.phase == TouchPhase::BEGAN && !_isTouched) {
        began(touch);
    } else if (touch.phase == TouchPhase::MOVED && _isTouched) {
        moved(touch);
    } else if (touch.phase == TouchPhase::ENDED && _isTouched) {
        ended();
    } else if (touch.phase == TouchPhase::CANCELLED) {
        letGo();
    }
}

void SlideSwitch::began(const Touch& touch) {
    _isTouched = true;
    _isDragged = false;
    _touchBegan = touch.stage;
    _handleBegan = handlePosition();
    playControlSound(touchSoundId);
    tell(SlideSwitchEvent::TOUCH, _isOn);
}

void SlideSwitch::moved(const Touch& touch) {
    const double dx = touch.stage.x - _touchBegan.x, dy = touch.stage.y - _touchBegan.y;
    // Once a drag, it stays one, even if the finger comes back. A move by 1 and 1 gives 2 and is
    // still a tap; one by 2 and 0 gives 4 and is a drag.
    _isDragged |= dx * dx + dy * dy > SLOP;
    moveHandle(std::clamp(_handleBegan + dx, 0.0, WAY));
}

void SlideSwitch::ended() {
    _isTouched = false;
    // A tap asks for the other state wherever the knob is; a drag is taken back if it ends in the
    // half of the present state. When on, a drag to 30 is below 35 and asks for off, while one to
    // 40 slides back.
    const bool isBack = std::exchange(_isDragged, false) && (handlePosition() >= WAY / 2) == _isOn;
    if (!isBack) return tell(SlideSwitchEvent::CONFIRM, !_isOn);
    playControlSound(cancelSoundId);
    slideTo(_isOn, true);
    tell(SlideSwitchEvent::CANCEL, _isOn);
}

// Whoever locks it takes the finger away: nothing is asked for.
void SlideSwitch::letGo() {
    if (!std::exchange(_isTouched, false)) return;
    slideTo(_isOn, true);
}

void SlideSwitch::changeTo(bool isOn, const std::string& soundId) {
    if (std::exchange(_isOn, isOn) == isOn) return;
    playControlSound(soundId);
    slideTo(isOn, true);
    tell(SlideSwitchEvent::CHANGE, isOn);
}

void SlideSwitch::changeAtOnce(bool isOn) {
    _isOn = isOn;
    slideTo(isOn, false);
    tell(SlideSwitchEvent::CHANGE, isOn);
}

// Its end also ends a touch that began on the way.
void SlideSwitch::slideTo(bool isOn, bool useTransition) {
    // The former slide has to stop, or two would move the knob at once.
    if (_slide) _slide->stop();
    const double end = isOn ? WAY : 0;
    _slide = tween::to(*_handle, {tween::x(end)}, useTransition ? SLIDE : 0, easing::quartOut);
    // The tween has already set x here; passing it through moveHandle brings the opacities along.
    _slide->onUpdate(*this, [this] { moveHandle(handlePosition()); });
    _slide->onComplete(*this, [this, end] {
        _isTouched = _isDragged = false;
        moveHandle(end);
    });
    _slide->play();
}

void SlideSwitch::moveHandle(double position) {
    _handle->setX(position);
    // The two opacities add up to 1: at 35 both are 0.5.
    _baseOn->setAlpha(position / WAY);
    _baseOff->setAlpha(1 - position / WAY);
}

void SlideSwitchEvent::pass() const {
    if (auto* control = dynamic_cast<SlideSwitch*>(target())) control->change(isOn);
}
