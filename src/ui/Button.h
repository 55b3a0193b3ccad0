#pragma once

#include <optional>
#include <string>

#include "ui/ButtonEvent.h"
#include "ui/LightView.h"

// The touches that all buttons have in common.
template <class Base>
class Button : public LightView<Base> {
public:
    // Lets go of a finger without a tap or a sound.
    void setTouchable(bool touchable) override;
    bool isTouched() const { return _touched; }

    // In the button's own coordinates: instead of the content of a sprite, besides the picture of an image.
    void setHitArea(std::optional<Rectangle> area) { _hitArea = area; }

    // Sound effects; an empty id is silent.
    std::string touchSoundId, tapSoundId, cancelSoundId;

protected:
    using LightView<Base>::LightView;

    DisplayObject* hitContent(Point point) override;

    virtual void _implTouch() {}
    virtual void _implCancel() {}
    virtual void _implTap() {}
    virtual void _implTouchEffect(bool /*isTouched*/, bool /*useTransition*/ = true) {}
    virtual void _implTouchableEffect(bool /*isTouchable*/, bool /*useTransition*/ = true) {}

    void drawFirstLook() override;
    void reportChange() override { this->dispatchEvent(ButtonEvent(ButtonEvent::CHANGE)); }

private:
    void onTouch(const TouchEvent& event);
    void letGo(const std::string& soundId);
    double slop() const;

    bool _touched = false;
    Point _touchBegan;  // on the stage
    std::optional<Rectangle> _hitArea;
};

extern template class Button<Sprite>;
extern template class Button<Image>;
