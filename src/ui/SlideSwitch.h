#pragma once

#include "platform/drawing/Image.h"
#include "ui/ConfirmEvents.h"
#include "ui/LightSprite.h"

// A switch whose knob is tapped or drawn to the other side. That only asks for the other state: see `SlideSwitchEvent`.
// Until somebody passes it, the knob stays where the finger left it. Its origin is its middle.
class SlideSwitch : public LightSprite {
public:
    explicit SlideSwitch(bool isOn = false);

    bool isOn() const { return _isOn; }
    bool isTouched() const { return _isTouched; }

    void change(bool isOn) { changeTo(isOn, changeSoundId); }
    void changeSilent(bool isOn) { changeTo(isOn, ""); }
    void changeAtOnce(bool isOn);  // silent; also tells of a state that it already has

    void setTouchable(bool touchable) override;

    // Sound effects; an empty id is silent.
    std::string touchSoundId, changeSoundId = "effect_submit_0", cancelSoundId;

protected:
    void _implDispose() override;

private:
    Owned<Image> addPicture(std::string_view textureName);
    void onTouch(const TouchEvent& event);
    void began(const Touch& touch);
    void moved(const Touch& touch);
    void ended();
    void letGo();

    void changeTo(bool isOn, const std::string& soundId);
    void slideTo(bool isOn, bool useTransition);
    double handlePosition() const { return _handle->x(); }
    void moveHandle(double position);
    void tell(EventType type, bool isOn) { dispatchEvent(SlideSwitchEvent(type, isOn)); }

    Owned<Image> _base, _baseOn, _baseOff, _handle;
    Sprite _window;  // in which the handle is seen
    TweenPtr _slide;
    bool _isOn, _isTouched = false, _isDragged = false;
    Point _touchBegan;  // on the stage
    double _handleBegan = 0;
};
